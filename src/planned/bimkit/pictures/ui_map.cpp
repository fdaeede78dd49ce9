/*
 * Zooms a map by scaling MapRT, and swaps its picture. A click makes one step, and while a button
 * is pressed onFrame measures the time and makes further steps; both go through zoom(), which
 * keeps the scale in range. onCreate stores the first sprite as the default, so it must run before
 * SetMap replaces that sprite.
 */
#include "planned/bimkit/pictures/ui_map.h"

#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

static constexpr double betweenSteps = 0.05; // seconds

Node *ui_map::ContainerRT() const { return node()->child("Container"); }
QPointF ui_map::text() const { return MapRT->pivot(); }
// Sets the scale directly, without the limits of zoom(); the pivot and the picture stay as they
// are.
void ui_map::Reset() { MapRT->setLocalScale({1, 1, 1}); }

void ui_map::onCreate()
{
    DefaultMap = Graphics::picture(MapRT)->sprite();
    connectButton(m_zoomIn, 1);
    connectButton(m_zoomOut, -1);
}

void ui_map::connectButton(const Node *node, int direction)
{
    auto *button = node->component<Button>();
    button->onClick.add([this, direction] { zoom(direction * dScale); });
    connect(button, &Button::pressedChanged, this, [this, button, direction] {
        ZOOM = button->pressed() ? direction : 0;
        m_t = 0;
        m_time = _time;
        listenToFrames(ZOOM != 0);
    });
}

// With _time at 0.15 and frames of 0.02 s, the first repeat comes at 0.16 s, when m_t is long past
// betweenSteps. Later ones follow every 0.06 s, the first sum of frames above 0.05.
void ui_map::onFrame()
{
    m_t += Clock::delta();
    m_time -= Clock::delta();
    if (m_time > 0 || m_t <= betweenSteps)
        return;
    m_t = 0;
    zoom(ZOOM * dScale);
}

void ui_map::zoom(double by)
{
    // With the default limits, a step of 0.2 from 15.9 ends at 16, and a step down from 1 stays at
    // 1. std::clamp requires that min is not greater than max.
    const float scale = std::clamp(MapRT->localScale().x() + float(by), min, max);
    MapRT->setLocalScale({scale, scale, 1});
}

void ui_map::SetMap(const Sprite &Map, QPointF Pivot)
{
    MapRT->setPivot(Pivot);
    if (!Map)
        return;
    // The longer side becomes baseSize: a map of 1000 by 500 is shown as 270 by 135, and a small
    // one is enlarged.
    const QSizeF size = Map.size().scaled(baseSize, baseSize, Qt::KeepAspectRatio);
    MapRT->setSizeDelta({size.width(), size.height()});
    Graphics::picture(MapRT)->setSprite(Map);
}
