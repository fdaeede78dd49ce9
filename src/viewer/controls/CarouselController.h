#pragma once

#include "viewer/controls/MiniMap.h"

#include "platform/input/Button.h"

// The dial in the corner, which turns either the map of the floor or a compass to the front, and the buttons
// for the floors below it.
class CarouselController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *dial MEMBER m_dial)
    Q_PROPERTY(Node *mapFace MEMBER m_mapFace)
    Q_PROPERTY(Node *compassFace MEMBER m_compassFace)
    Q_PROPERTY(Node *needle MEMBER CompassRT)
    Q_PROPERTY(MiniMap *miniMap MEMBER m_miniMap)
    Q_PROPERTY(Node *zoom MEMBER m_zoom)
    Q_PROPERTY(Node *floorText MEMBER m_floorText)
    Q_PROPERTY(Node *floorSign MEMBER FloorSignTxt)
    Q_PROPERTY(Button *floor MEMBER m_floor)
    Q_PROPERTY(Button *up MEMBER m_up)
    Q_PROPERTY(Button *down MEMBER m_down)

public:
    std::function<void()> OnPlan;        // its face was tapped: back to the plan
    std::function<void()> OnFloor;       // the list of floors is wanted
    std::function<void(bool up)> OnStep; // to the next floor

    MiniMap *MiniMap_() const { return m_miniMap; }
    bool isVisible() const;
    void SetIsVisible(bool visible); // at once
    bool ShowMiniMap() const { return m_showsMap; }
    void SetShowMiniMap(bool show); // turns the dial
    void SetFoorText(const QString &text);
    void SetSteps(bool up, bool down); // which there are
    void Point(double heading);        // degrees from north

protected:
    void onCreate() override;

private:
    Node *m_dial = nullptr, *m_mapFace = nullptr, *m_compassFace = nullptr, *CompassRT = nullptr;
    Node *m_zoom = nullptr, *m_floorText = nullptr;
    Node *FloorSignTxt = nullptr; // may be absent
    MiniMap *m_miniMap = nullptr;
    Button *m_floor = nullptr, *m_up = nullptr, *m_down = nullptr;
    bool m_showsMap = false;
};
