#pragma once

#include "ui/scaling/PointAdapter.h"

// The font size of its node's text, in points: one size, or two for a text that fits itself into its box.
// Without the smaller one that is the size without the user's scales: a text that got larger may lose that
// again.
class Dinosaur : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(int fontSize MEMBER FontSize)
    Q_PROPERTY(int minSize MEMBER MinSize)
    Q_PROPERTY(int maxSize MEMBER MaxSize)

public:
    enum class GetEnum { FontSize, MinSize, MaxSize };

    int FontSize = 0;
    int MinSize = 0;
    int MaxSize = 0;

    struct Values {
        std::optional<int> FontSize = {}, MinSize = {}, MaxSize = {};
    };
    void Set(const Values &values);
    int Get(GetEnum value) const;
    void Redraw() override;
    bool IsText() const override { return true; }

private:
    int pixels(int points) const;
};
