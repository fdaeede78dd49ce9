#pragma once

#include "viewer/controls/MiniMap.h"

#include "platform/input/Button.h"

// The dial in the corner, which shows either the map of the floor or a compass, and the buttons below it that
// change the floor.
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
    std::function<void()> OnPlan;        // the dial was tapped: return to the plan
    std::function<void()> OnFloor;       // open the list of floors
    std::function<void(bool up)> OnStep; // change to the next floor

    MiniMap *MiniMap_() const { return m_miniMap; }
    bool isVisible() const;
    void SetIsVisible(bool visible); // without an animation
    bool ShowMiniMap() const { return m_showsMap; }
    void SetShowMiniMap(bool show); // shows the map or the compass
    void SetFoorText(const QString &text);
    void SetSteps(bool up, bool down); // whether there is a floor above and below
    void Point(double heading);        // sets the direction in degrees from north

protected:
    void onCreate() override;

private:
    Node *m_dial = nullptr, *m_mapFace = nullptr, *m_compassFace = nullptr, *CompassRT = nullptr;
    Node *m_zoom = nullptr, *m_floorText = nullptr;
    Node *FloorSignTxt = nullptr; // may be null
    MiniMap *m_miniMap = nullptr;
    Button *m_floor = nullptr, *m_up = nullptr, *m_down = nullptr;
    bool m_showsMap = false;
};
