/*
 * Declares a row that shows a count and can carry an on/off button. Callers set it up through
 * methods or through the options in Attribute, which point at the same setters, at the event or
 * directly at the colour fields. A tap on the button flips the state and raises the event, while
 * setting the state in code raises nothing.
 */
#pragma once

#include "planned/bimkit/rows/ui_item_icon.h"

namespace ui_corvane {

// A row with a number at its end, and optionally a button to show or hide the counted objects.
class ui_item_num : public ui_item_icon {
    Q_OBJECT
    Q_PROPERTY(ui_corvane::ui_fix_text *number MEMBER NumTxt)

public:
    Event<bool> OnValueChanged_ShowBTN;
    void RemoveAllListeners() override;

    int Num() const { return m_num; }
    void SetNum(int number);
    void SetAllowShowZero(bool allow); // if false, 0 is hidden
    void SetEnableShowBTN(bool enable);
    bool IsOn_ShowBTN() const { return m_isOn; }
    void SetIsOn_ShowBTN(bool on);

    struct Attribute : ui_item_icon::Attribute {
        static AttributeOption AllowShowZero(bool allow)
        {
            return {119, &ui_item_num::SetAllowShowZero, allow};
        }
        // Writes the field without repainting. The button takes the colour when SetIsOn_ShowBTN
        // runs next, so give the colours before the state.
        static AttributeOption ColorOff(const QColor &color)
        {
            return {120, &ui_item_num::m_colorOff, color};
        }
        static AttributeOption ColorOn(const QColor &color) { return {121, &ui_item_num::m_colorOn, color}; }
        static AttributeOption Num(int number) { return {122, &ui_item_num::SetNum, number}; }
        static AttributeOption OnValueChanged_ShowBTN(const std::function<void(bool)> &Action)
        {
            return {123, &ui_item_num::OnValueChanged_ShowBTN, Action};
        }
        static AttributeOption EnableShowBTN(bool enable)
        {
            return {124, &ui_item_num::SetEnableShowBTN, enable};
        }
        static AttributeOption IsOn_ShowBTN(bool on) { return {125, &ui_item_num::SetIsOn_ShowBTN, on}; }
    };

private:
    void Fix_HeadTextRT(); // makes room for number and button

    ui_fix_text *NumTxt = nullptr;
    // Null as long as the button is switched off; the layout then reserves no width for it.
    Ref<Node> ShowBTN;
    QColor m_colorOn{0, 255, 12, 90}, m_colorOff{137, 137, 137, 90};
    int m_num = 0;
    bool m_allowShowZero = false;
    // Kept even without a button, and applied to its colour when one is loaded.
    bool m_isOn = false;
};

} // namespace ui_corvane
