#include "ui/widgets/fields/TouchScreenKeyboardHelper.h"

#include "platform/device/Keyboard.h"
#include "platform/input/CanvasGroup.h"
#include "platform/rect/Canvas.h"
#include "platform/tree/Scenes.h"
#include "ui/helpers/WelmarUtility.h"

void TouchScreenKeyboardHelper::onStart()
{
    if (Instance) {
        node()->destroyNow();
        return;
    }
    Instance = this;
    Scenes::keepAlive(node());
    m_listener = Keyboard::onChange().add([this](int height) { OnKeyboardHeightChanged(height); });
    Keyboard::setBarHeight(int(BoxRT()->height()));
    OnKeyboardHeightChanged(Keyboard::height());
}

void TouchScreenKeyboardHelper::onDisable()
{
    if (!m_listener)
        return;
    Keyboard::onChange().remove(std::exchange(m_listener, 0));
    Keyboard::setBarHeight(0);
}

void TouchScreenKeyboardHelper::OnKeyboardHeightChanged(int keyboardHeight)
{
    const bool visible = keyboardHeight > 0;
    auto *group = node()->component<CanvasGroup>();
    group->setBlocksRaycasts(visible);
    group->setAlpha(visible);
    if (auto *canvas = node()->component<Canvas>(); canvas && visible)
        Welmar::Utility::SetToUpper(canvas);
    BoxRT()->setAnchoredPosition({BoxRT()->anchoredPosition().x(), double(std::max(keyboardHeight, 0))});
}
