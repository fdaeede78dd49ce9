/*
 * Connects a row to an input field that may be absent, and keeps the field's size, language and
 * editability in step with the row. SetText remembers what the field then shows, and a change of
 * language compares against that to tell whether somebody has typed.
 */
#include "planned/bimkit/rows/ui_item_textbox.h"

#include "bimkit/kit/KitUnits.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/InputField.h"
#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

InputField *ui_item_textbox::field() const { return m_input ? m_input->component<InputField>() : nullptr; }
QString ui_item_textbox::text() const { return field() ? field()->text() : QString(""); }

void ui_item_textbox::SetText(const Caption &caption)
{
    m_word = caption.word;
    if (field())
        field()->setText(caption.inLanguage());
    // Read back from the field, so the later comparison uses the text as the field holds it.
    m_given = text();
}

void ui_item_textbox::_SwitchLanguage()
{
    ui_item_fade::_SwitchLanguage();
    // A translated word is replaced as long as it is unedited; once the text differs from m_given,
    // it stays.
    if (m_word != Words::none && text() == m_given)
        SetText(m_word);
}

void ui_item_textbox::onCreate()
{
    if (m_input)
        Graphics::setFontSize(m_input, KitUnits::fontSize(15));
    Interactable_Switch();
}

void ui_item_textbox::SetAppearance_type(TextBoxType type)
{
    m_type = type;
    if (auto *element = node()->component<LayoutElement>())
        element->setPreferredHeight(type == TextBoxType::小 ? 70 : 210);
    Interactable_Switch();
}

void ui_item_textbox::Interactable_Switch()
{
    ui_item_fade::Interactable_Switch();
    // Rows without an input still get the base class's handling above.
    if (!m_input)
        return;
    m_input->component<CanvasGroup>()->setInteractable(interactable());
    m_input->child("Frame")->setActive(interactable());
}
