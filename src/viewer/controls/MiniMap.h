#pragma once

#include "platform/input/PressHandler.h"
#include "viewer/controls/PointCtrl.h"
#include "viewer/controls/RoundMap.h"

#include <QRectF>

// A button that repeats its action while it is held.
class HoldButton : public Component, public PressHandler {
    Q_OBJECT

public:
    std::function<void()> OnStep;

protected:
    void onFrame() override;

private:
    void onPointerDown(const PointerEvent &) override;
    void onPointerUp(const PointerEvent &) override { hold(false); }
    void onPointerExit(const PointerEvent &) override { hold(false); }
    void hold(bool held);

    double m_next = 0; // time of the next step
};

// A map of the floor around the user's position, rotated to the viewing direction, with a pulsing point at
// each highlighted component.
class MiniMap : public Component {
    Q_OBJECT
    Q_PROPERTY(QQuickItem *map MEMBER m_map)
    Q_PROPERTY(Node *points MEMBER m_points)
    Q_PROPERTY(HoldButton *zoomIn MEMBER m_zoomIn)
    Q_PROPERTY(HoldButton *zoomOut MEMBER m_zoomOut)

public:
    static constexpr double min = 0.3, max = 10, dScale = 0.1; // limits and step of the zoom

    // `area` is x and z in metres; a null picture removes the map.
    void SetMap(const QImage &picture, QRectF area);
    bool HasMap() const { return !map()->picture().isNull(); }
    // X and z of the user, and the direction in degrees from the map's upper edge.
    void Follow(QPointF place, double heading);
    void SetPoints(const QList<QPointF> &places);
    void Zoom(int steps);
    double zoom() const { return m_zoom; }

protected:
    void onCreate() override;
    void onRectChange() override { show(); }

private:
    RoundMap *map() const { return static_cast<RoundMap *>(m_map); }
    QPointF onMap(QPointF place) const; // position as a fraction of the map, y up
    void show();

    QQuickItem *m_map = nullptr;
    Node *m_points = nullptr;
    HoldButton *m_zoomIn = nullptr, *m_zoomOut = nullptr;
    QRectF m_area{0, 0, 1, 1};
    QPointF m_place;
    double m_heading = 0;
    double m_zoom = 1;
    QList<std::pair<QPointF, PointCtrl *>> m_marked;
};
