#pragma once

#include "planned/bimkit/rows/ui_item_fade.h"

class InputField;

namespace ui_corvane {

// A row with a text that can be typed as long as the row is interactable. Its frame shows that.
class ui_item_textbox : public ui_item_fade {
    Q_OBJECT
    Q_PROPERTY(Node *input MEMBER m_input)

public:
#ifndef Q_MOC_RUN                      // moc can't read Chinese names
    enum class TextBoxType { 小, 大 }; // small, large
#endif

    QString text() const;
    void SetText(const Caption &caption);
    TextBoxType appearance_type() const { return m_type; }
    void SetAppearance_type(TextBoxType type);
    void _SwitchLanguage() override; // keeps what was typed

    struct Attribute : ui_item_fade::Attribute {
        static AttributeOption text(const QString &text)
        {
            return {23, &ui_item_textbox::SetText, Caption(text)};
        }
        static AttributeOption text(Words word) { return {24, &ui_item_textbox::SetText, Caption(word)}; }
        static AttributeOption appearance_type(TextBoxType type)
        {
            return {25, &ui_item_textbox::SetAppearance_type, type};
        }
    };

protected:
    void onCreate() override;
    void Interactable_Switch() override;

private:
    InputField *field() const;

    Node *m_input = nullptr; // some have none
    Words m_word = Words::none;
    QString m_given; // what the field showed before anybody edited it
    TextBoxType m_type = TextBoxType::小;
};

} // namespace ui_corvane
