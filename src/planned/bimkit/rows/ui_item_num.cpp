/*
 * Lays out a row whose end holds a number and an optional button. The setters for the number, for
 * showing zero and for the button's presence end in Fix_HeadTextRT, which measures again and gives
 * the head text the space that remains. The button's on state lives in the row, so it outlasts the
 * button.
 */
#include "planned/bimkit/rows/ui_item_num.h"

#include "bimkit/kit/ui_helper.h"
#include "planned/bimkit/PressButton.h"
#include "platform/rect/Layout.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

void ui_item_num::RemoveAllListeners()
{
    ui_item_icon::RemoveAllListeners();
    OnValueChanged_ShowBTN.clear();
}

void ui_item_num::SetNum(int number)
{
    m_num = number;
    NumTxt->SetText(QString::number(number));
    Fix_HeadTextRT();
}

void ui_item_num::SetAllowShowZero(bool allow)
{
    m_allowShowZero = allow;
    Fix_HeadTextRT();
}

void ui_item_num::SetEnableShowBTN(bool enable)
{
    if (enable && !ShowBTN) {
        ShowBTN = ui_helper::Load("ShowBTN");
        ShowBTN->setParentNode(ContainerRT());
        ShowBTN->add<PressButton>()->onClick.add([this] {
            // The state changes before the event, so listeners that read IsOn_ShowBTN get the new
            // value.
            SetIsOn_ShowBTN(!m_isOn);
            OnValueChanged_ShowBTN.raise(m_isOn);
        });
        SetIsOn_ShowBTN(m_isOn);
    } else if (!enable && ShowBTN) {
        ShowBTN->destroyNow();
    }
    Fix_HeadTextRT();
}

void ui_item_num::SetIsOn_ShowBTN(bool on)
{
    m_isOn = on;
    if (ShowBTN)
        Graphics::setColor(ShowBTN->child("Image"), on ? m_colorOn : m_colorOff);
}

// With a button 60 wide and a number 30 wide, the number's block moves to -60 and the head text
// ends at -(60 + 44) = -104.
void ui_item_num::Fix_HeadTextRT()
{
    const double button = ShowBTN ? ShowBTN->width() : 0;
    // Negative numbers are hidden like 0 unless zero is allowed.
    const bool shown = m_num > 0 || m_allowShowZero;
    Node *block = NumTxt->node()->parentNode(), *head = HeadText->node();
    block->setAnchoredPosition({ShowBTN ? -button : -10, block->anchoredPosition().y()});
    block->setActive(shown);
    const double number = shown ? Layout::preferredWidth(NumTxt->node()) + 14 : 0;
    head->setOffsetMax({-(button + number), head->offsetMax().y()});
}
