#pragma once

#include "ui/scaling/PointAdapter.h"

// The font size of its node's text, in points. A text that fits itself into its box has a largest size. Where
// there is too little room, normal letters lose up to 15 % of their size, and larger ones what the user's
// scales added. Only the toolbar and tabs, whose names are never cut, have a smallest size of their own.
class Dinosaur : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(int fontSize MEMBER FontSize)
    Q_PROPERTY(int minSize MEMBER MinSize)
    Q_PROPERTY(int maxSize MEMBER MaxSize)
    Q_PROPERTY(bool growsHalf MEMBER m_growsHalf)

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
    int smallest(int points) const;

    bool m_growsHalf = false; // half of the user's scale of sizes, for texts whose room doesn't grow with it
};
