#include "ui/widgets/fields/TouchScreenKeyboardHelper.h"

#include "platform/device/Keyboard.h"
#include "platform/device/Screen.h"
#include "platform/input/CanvasGroup.h"
#include "platform/rect/Canvas.h"
#include "platform/tree/Scenes.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

namespace {

constexpr float barHeight = 44, headerHeight = 48; // points
// Above the keyboard of a phone that is held sideways, there is too little room for the header, the edited
// row and the bar. The bar then takes the place of the header.
constexpr double leastRoom = 250; // points

} // namespace

void TouchScreenKeyboardHelper::onStart()
{
    if (Instance) {
        node()->destroyNow();
        return;
    }
    Instance = this;
    Scenes::keepAlive(node());
    m_keyboard = Keyboard::onChange().subscribe([this](int height) { OnKeyboardHeightChanged(height); });
    OnKeyboardHeightChanged(Keyboard::height());
}

void TouchScreenKeyboardHelper::onDisable()
{
    if (Instance != this)
        return;
    m_keyboard = {};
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
    const QRectF screen = IOSDevices::SafeArea();
    const bool coversHeader = visible && screen.bottom() - keyboardHeight < leastRoom * Screen::point();
    BoxRT()->component<Hippo>()->Set({.Height = coversHeader ? headerHeight : barHeight});
    const double height = BoxRT()->height();
    Keyboard::setBarHeight(coversHeader ? 0 : int(height));
    BoxRT()->setAnchoredPosition({BoxRT()->anchoredPosition().x(),
                                  coversHeader ? screen.bottom() - height : std::max(keyboardHeight, 0)});
}
