/*
 * Builds the head from a template and passes the title to and from it; the page itself doesn't
 * store the title. Scrolling is left to the ScrollView of the body.
 */
#include "bimkit/pages/ui_page.h"

#include "bimkit/kit/ui_helper.h"
#include "platform/input/ScrollView.h"
#include "ui/helpers/WelmarUtility.h"

using namespace ui_corvane;

ScrollView *ui_page::Scroll() const { return BodyRT()->component<ScrollView>(); }
void ui_page::StopMovement() { Scroll()->stop(); }
QString ui_page::ui_Headtext() const { return m_head ? m_head->ui_Headtext() : QString(""); }

void ui_page::SetHead(const Caption &caption)
{
    if (m_head)
        m_head->SetHead(caption);
}

void ui_page::SetStyle(STYLE style)
{
    m_style = style;
    Node *container = node()->child("HeadContainer");
    // Removes the old head along with its text, for STYLE::none too.
    Welmar::Utility::DestroyImmediateAllChild(container);
    const QString name = style == STYLE::none ? QString() : style == STYLE::style0 ? "style0" : "style1";
    Node *head = name.isNull() ? nullptr : ui_helper::Load("ui_page/ui_page_head_" + name);
    // A head lowers the body's top edge by HeadHeight, to -80 by default; without one it is 0.
    BodyRT()->setOffsetMax({0, head ? -HeadHeight : 0.0});
    if (!head)
        return;
    head->setObjectName("ui_page_head_" + name);
    head->setParentNode(container);
    m_head = head->component<ui_page_head>();
    // Built from ui_id, so the page needs its id before SetStyle.
    m_head->ui_id = ui_id + "_HeadTitle";
    m_head->m_page = ui_id;
}
