#pragma once

#include "platform/input/InputField.h"

// What the rows with an input share: a tree with a "Label" and a "Field".
class FieldRow {
public:
    using EndEdit = std::function<void(QString, InputField::EndReason)>;
    using ValueChanged = std::function<void(QString)>;

    explicit FieldRow(Node *row) : m_row(row) {}
    void setLabel(const QString &text, bool richText) const;
    void addField(const QString &kind) const; // "Line" or "Lines"
    void setHeight(float points) const;       // of the box
    void setInput(const QString &text) const; // an empty one leaves what the template has
    void listen(const EndEdit &OnEndEdit, const ValueChanged &OnValueChanged) const;
    InputField *input() const { return m_row->componentBelow<InputField>(); }

private:
    Node *m_row;
};
