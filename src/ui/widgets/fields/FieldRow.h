#pragma once

#include "platform/input/InputField.h"

// Common code of rows with an input field. Their nodes contain "Label" and "Field".
class FieldRow {
public:
    using EndEdit = std::function<void(QString, InputField::EndReason)>;
    using ValueChanged = std::function<void(QString)>;

    explicit FieldRow(Node *row) : m_row(row) {}
    void setLabel(const QString &text, bool richText) const;
    void addField(const QString &kind) const; // "Line" or "Lines"
    void setHeight(float points) const;       // minimum height of the field
    void setInput(const QString &text) const; // an empty text keeps that of the template
    void listen(const EndEdit &OnEndEdit, const ValueChanged &OnValueChanged) const;
    InputField *input() const { return m_row->componentBelow<InputField>(); }

private:
    Node *m_row;
};
