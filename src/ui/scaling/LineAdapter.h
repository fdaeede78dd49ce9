/*
 * Holds the measures of a row or column in points and leaves the choice of its layout group to
 * subclasses.
 */
#pragma once

#include "ui/scaling/PointAdapter.h"

class LineLayoutGroup;

// Sets paddings and spacing of a row or column in points.
class LineAdapter : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(float paddingLeft MEMBER PaddingLeft)
    Q_PROPERTY(float paddingRight MEMBER PaddingRight)
    Q_PROPERTY(float paddingTop MEMBER PaddingTop)
    Q_PROPERTY(float paddingBottom MEMBER PaddingBottom)
    Q_PROPERTY(float spacing MEMBER Spacing)
    Q_PROPERTY(float leastWidth MEMBER LeastWidth)

public:
    // Get() uses the value as an index, so this order must match the list there.
    enum class GetEnum { PaddingLeft, PaddingRight, PaddingTop, PaddingBottom, Spacing };

    float PaddingLeft = 0;
    float PaddingRight = 0;
    float PaddingTop = 0;
    float PaddingBottom = 0;
    float Spacing = 0;
    float LeastWidth = 0; // a narrower row becomes a column

    // An empty member keeps the adapter's value, whereas 0 overwrites it.
    struct Values {
        std::optional<float> PaddingLeft = {}, PaddingRight = {}, PaddingTop = {}, PaddingBottom = {};
        std::optional<float> Spacing = {};
    };
    void Set(const Values &values);
    float Get(GetEnum value) const;
    void Redraw() override;

protected:
    // May return null; Redraw() then applies nothing.
    virtual LineLayoutGroup *group() const = 0;
};
