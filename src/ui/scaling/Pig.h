/*
 * Describes a grid by paddings, spacing and cell size in points, which can be changed one by one
 * through Set().
 */
#pragma once

#include "ui/scaling/PointAdapter.h"

// Sets paddings, spacing and cell size of its node's grid in points, or the spacing of a flow layout.
class Pig : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(float paddingLeft MEMBER PaddingLeft)
    Q_PROPERTY(float paddingRight MEMBER PaddingRight)
    Q_PROPERTY(float paddingTop MEMBER PaddingTop)
    Q_PROPERTY(float paddingBottom MEMBER PaddingBottom)
    Q_PROPERTY(float spacingX MEMBER SpacingX)
    Q_PROPERTY(float spacingY MEMBER SpacingY)
    Q_PROPERTY(float cellSizeX MEMBER CellSizeX)
    Q_PROPERTY(float cellSizeY MEMBER CellSizeY)

public:
    // The values are indexes into the list in Get(), so a new entry needs the same place in both.
    enum class GetEnum {
        PaddingLeft,
        PaddingRight,
        PaddingTop,
        PaddingBottom,
        SpacingX,
        SpacingY,
        CellSizeX,
        CellSizeY,
    };

    // Writing to a field does not redraw by itself; Set() does so after its changes.
    float PaddingLeft = 0;
    float PaddingRight = 0;
    float PaddingTop = 0;
    float PaddingBottom = 0;
    float SpacingX = 0;
    float SpacingY = 0;
    float CellSizeX = 0;
    float CellSizeY = 0;

    // Empty members leave the adapter's values alone: {.SpacingX = 0} clears that spacing and
    // changes nothing else.
    struct Values {
        std::optional<float> PaddingLeft = {}, PaddingRight = {}, PaddingTop = {}, PaddingBottom = {};
        std::optional<float> SpacingX = {}, SpacingY = {}, CellSizeX = {}, CellSizeY = {};
    };
    void Set(const Values &values);
    float Get(GetEnum value) const;
    void Redraw() override;
};
