#pragma once

#include "ui/scaling/PointAdapter.h"

// Sets the rectangle of its node in points. An axis with equal anchors uses size and position, a stretched
// one the distances from both anchors.
class Hippo : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(float width MEMBER Width)
    Q_PROPERTY(float height MEMBER Height)
    Q_PROPERTY(float left MEMBER Left)
    Q_PROPERTY(float right MEMBER Right)
    Q_PROPERTY(float top MEMBER Top)
    Q_PROPERTY(float bottom MEMBER Bottom)
    Q_PROPERTY(float posX MEMBER PosX)
    Q_PROPERTY(bool _posX MEMBER _PosX)
    Q_PROPERTY(float posY MEMBER PosY)
    Q_PROPERTY(bool _posY MEMBER _PosY)
    Q_PROPERTY(bool fix_Portrait MEMBER Fix_Portrait)
    Q_PROPERTY(float por_DWidth MEMBER Por_DWidth)
    Q_PROPERTY(float por_DHeight MEMBER Por_DHeight)
    Q_PROPERTY(float por_DLeft MEMBER Por_DLeft)
    Q_PROPERTY(float por_DRight MEMBER Por_DRight)
    Q_PROPERTY(float por_DTop MEMBER Por_DTop)
    Q_PROPERTY(float por_DBottom MEMBER Por_DBottom)
    Q_PROPERTY(float por_DPosX MEMBER Por_DPosX)
    Q_PROPERTY(float por_DPosY MEMBER Por_DPosY)
    Q_PROPERTY(bool fix_Landscape MEMBER Fix_Landscape)
    Q_PROPERTY(float lan_DWidth MEMBER Lan_DWidth)
    Q_PROPERTY(float lan_DHeight MEMBER Lan_DHeight)
    Q_PROPERTY(float lan_DLeft MEMBER Lan_DLeft)
    Q_PROPERTY(float lan_DRight MEMBER Lan_DRight)
    Q_PROPERTY(float lan_DTop MEMBER Lan_DTop)
    Q_PROPERTY(float lan_DBottom MEMBER Lan_DBottom)
    Q_PROPERTY(float lan_DPosX MEMBER Lan_DPosX)
    Q_PROPERTY(float lan_DPosY MEMBER Lan_DPosY)

public:
    enum class GetEnum { Width, Height, Left, Right, Top, Bottom, PosX, PosY };

    float Width = -1, Height = -1; // negative values change nothing
    float Left = 0, Right = 0, Top = 0, Bottom = 0;
    float PosX = 0;
    bool _PosX = true; // false: PosX isn't applied
    float PosY = 0;
    bool _PosY = true;

    // Points that are added in portrait or landscape orientation.
    bool Fix_Portrait = false;
    float Por_DWidth = 0, Por_DHeight = 0, Por_DLeft = 0, Por_DRight = 0, Por_DTop = 0, Por_DBottom = 0;
    float Por_DPosX = 0, Por_DPosY = 0;
    bool Fix_Landscape = false;
    float Lan_DWidth = 0, Lan_DHeight = 0, Lan_DLeft = 0, Lan_DRight = 0, Lan_DTop = 0, Lan_DBottom = 0;
    float Lan_DPosX = 0, Lan_DPosY = 0;

    // Values that are left out don't change: Set({.Width = 100}).
    struct Values {
        std::optional<float> Width = {}, Height = {}, Left = {}, Right = {}, Top = {}, Bottom = {};
        std::optional<float> PosX = {}, PosY = {};
        std::optional<bool> FixScale = {};
    };
    void Set(const Values &values);
    float Get(GetEnum value) const;

    void Redraw() override { Redraw(Width, Height); }
    void Redraw(float width, float height);

    // Calls the function for the current orientation; Check2 only if Fix_Portrait or Fix_Landscape is set.
    void Check(const std::function<void()> &OnPortrait, const std::function<void()> &OnLandscape) const;
    void Check2(const std::function<void()> &OnPortrait, const std::function<void()> &OnLandscape) const;

private:
    double pixels(float points, float inPortrait, float inLandscape) const;
};
