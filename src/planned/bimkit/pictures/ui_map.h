#pragma once

#include "bimkit/kit/I_ui_anim_direction.h"
#include "bimkit/pictures/ui_image_set.h"

namespace ui_corvane {

// A map with buttons to zoom in and out. Each tap is one step, and holding a button repeats it.
class ui_map : public ui_image_set, public I_ui_anim_direction {
    Q_OBJECT
    Q_PROPERTY(Node *map MEMBER MapRT)
    Q_PROPERTY(Node *zoomIn MEMBER m_zoomIn)
    Q_PROPERTY(Node *zoomOut MEMBER m_zoomOut)

public:
    struct MapData {
        Sprite Map;
        QPointF Pivot;
    };

    float min = 1, max = 16, dScale = 0.2;
    float _time = 0.15; // seconds that a button must be held until it repeats

    void SetMap(const Sprite &Map, QPointF Pivot); // with an empty sprite only the pivot changes
    void SetMap() { SetMap(DefaultMap, {0.5, 0.5}); }
    void Reset();
    void ZoomIn() { zoom(dScale); }
    void ZoomOut() { zoom(-dScale); }
    QPointF text() const; // the pivot

    void RemoveAllListeners() override { RemoveFadeListeners(); }

    struct Attribute : SlideAttribute<ui_map, SlideCodes{38, 39, 45, 46, 47, 48}, ui_image_set::Attribute> {
        static AttributeOption dScale(float value) { return {40, &ui_map::dScale, value}; }
        static AttributeOption max(float value) { return {41, &ui_map::max, value}; }
        static AttributeOption min(float value) { return {42, &ui_map::min, value}; }
        static AttributeOption _time(float value) { return {43, &ui_map::_time, value}; }
        static AttributeOption SetMap(const Sprite &Map, QPointF Pivot)
        {
            return {44, &ui_map::setMapData, MapData{Map, Pivot}};
        }
    };

protected:
    void onCreate() override;
    void onStart() override { enter(); }
    void onFrame() override;
    Node *ContainerRT() const override;

private:
    void setMapData(const MapData &data) { SetMap(data.Map, data.Pivot); }
    void zoom(double by);
    void connectButton(const Node *node, int direction);

    static constexpr double baseSize = 270; // side of the square into which the map is fitted
    Node *MapRT = nullptr, *m_zoomIn = nullptr, *m_zoomOut = nullptr;
    Sprite DefaultMap;
    int ZOOM = 0;      // 1 or -1 while a button is held
    double m_t = 0;    // seconds since the last step
    double m_time = 0; // seconds until the steps begin to repeat
};

} // namespace ui_corvane
