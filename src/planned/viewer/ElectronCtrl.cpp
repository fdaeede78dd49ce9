/*
 * Animates a dot's colour and size with tweens on its node. Play() chains two runs of change(), a
 * quick rise to the highlight and then a slow return. Both the tween steps and Place() end in
 * resize(), which combines the size in metres with the pixels per metre.
 */
#include "planned/viewer/ElectronCtrl.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

static QColor between(const QColor &from, const QColor &to, double way)
{
    const auto part = [way](int a, int b) { return int(std::lround(a + (b - a) * way)); };
    return {part(from.red(), to.red()), part(from.green(), to.green()), part(from.blue(), to.blue())};
}

void ElectronCtrl::onCreate() { Graphics::setColor(node(), C_original); }

void ElectronCtrl::Play()
{
    constexpr double animTimeIn = 0.2, animTimeOut = 2; // seconds
    const auto back = [this] {
        change(C_original, minSize, {.seconds = animTimeOut, .ease = QEasingCurve::OutSine});
    };
    change(C_highlight, maxSize, {.seconds = animTimeIn, .ease = QEasingCurve::Linear, .done = back});
}

void ElectronCtrl::change(const QColor &color, float size, const Motion &motion)
{
    // The start values are copied here, so a change begins with the colour and size that the dot
    // has now.
    const auto apply = [=, this, before = Graphics::color(node()), from = m_size](double way) {
        Graphics::setColor(node(), between(before, color, way));
        m_size = from + (size - from) * float(way);
        resize();
    };
    Tweens::run(node(), "flash", motion, apply);
}

void ElectronCtrl::Place(const ViewCamera &camera)
{
    if (const auto depth = follow(camera)) {
        m_pixels = 1 / camera.metres(1, *depth);
        resize();
    }
}

void ElectronCtrl::resize()
{
    // For example, 0.1 m at 200 pixels per metre on a node 40 wide gives 0.1 * 200 / 40 = 0.5.
    const float scale = m_size * m_pixels / float(node()->width());
    node()->setLocalScale({scale, scale, 1});
}
