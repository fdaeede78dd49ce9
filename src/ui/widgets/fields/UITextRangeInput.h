/*
 * Combines a DropdownRow with the field handling of FieldRow. It keeps no copy of the texts: the
 * getters and setters work on the nodes below the body.
 */
#pragma once

#include "platform/rect/TextAnchor.h"
#include "ui/widgets/fields/FieldRow.h"
#include "ui/widgets/rows/DropdownRow.h"

// An input field for a number, with the limits before and after it.
class UITextRangeInput : public DropdownRow {
    Q_OBJECT
    Q_PROPERTY(Node *body MEMBER m_body)

public:
    struct Arguments {
        QString Left = {};
        QString RightV1 = {}; // text before the field
        QString RightV2 = {}; // text after the field
        // The right alignment counts for both texts beside the field, while their colours are
        // separate.
        std::optional<TextAnchor> AlignmentLeft = {}, AlignmentRight = {};
        std::optional<QColor> ColorLeft = {}, ColorRightV1 = {}, ColorRightV2 = {};
        Sprite Icon = {}; // at the right end
        std::function<void(UITextRangeInput *)> OnClick = {};
        bool ShowDropdown = false;
        // The label shows tags as plain text by default, the two side texts interpret them.
        bool SupportRichTextL = false, SupportRichTextR = true;
        std::optional<std::pair<Sprite, QColor>> IconLeft = {};
        std::any tagItem = {};
        FieldRow::EndEdit OnEndEdit = {};
        FieldRow::ValueChanged OnValueChanged = {};
    };
    static UITextRangeInput *Load(const Arguments &arguments);

    InputField *AInputTXT() const { return FieldRow(node()).input(); }

    QString RightTXTV1() const;
    void SetRightTXTV1(const QString &text);
    QString RightTXTV2() const;
    void SetRightTXTV2(const QString &text);

private:
    // Tells the base class where this template has its label.
    Node *label() const override { return m_body->child("TextLeft"); }
    Node *bound(const QString &name) const { return m_body->child("Answer")->child(name); }

    // Set by the template through the property, so label and bound need a loaded widget.
    Node *m_body = nullptr;
};
