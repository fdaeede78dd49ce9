/*
 * Shows a sprite on the first child node and, on demand, a badge with the number, which is kept in
 * m_num whether or not the badge exists.
 */
#include "bimkit/panel/ui_little_button.h"

#include "bimkit/kit/ui_fix_text.h"
#include "bimkit/kit/ui_helper.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

Node *ui_little_button::icon() const { return node()->children().constFirst(); }
Sprite ui_little_button::sprite() const { return Graphics::picture(icon())->sprite(); }
void ui_little_button::SetSprite(const Sprite &sprite) { Graphics::picture(icon())->setSprite(sprite); }

void ui_little_button::onCreate()
{
    node()->component<Button>()->onClick.add([this] { OnClick.raise(); });
}

void ui_little_button::SetNum(const QString &num)
{
    m_num = num;
    if (m_badge)
        m_badge->componentBelow<ui_fix_text>()->SetText(num);
}

void ui_little_button::SetEnableText(bool enable)
{
    // Keeps a second badge from being loaded, and a null one from being destroyed.
    if (enable == EnableText())
        return;
    if (!enable)
        return m_badge->destroyNow();
    m_badge = ui_helper::Load("ui_little/Num");
    m_badge->setParentNode(icon());
    // The fresh badge takes over a number that was set while there was none.
    SetNum(m_num);
}
