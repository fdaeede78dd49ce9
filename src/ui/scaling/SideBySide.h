#pragma once

#include "ui/scaling/PointAdapter.h"

// Tells a template whether its screen is too low for a sheet or card of this height. The template then places
// its two parts side by side instead of above each other.
class SideBySide : public PointAdapter {
    Q_OBJECT
    Q_PROPERTY(float height MEMBER Height)
    Q_PROPERTY(bool needed READ needed NOTIFY neededChanged)

public:
    float Height = 0; // points of the parts above each other

    bool needed() const { return m_needed; }
    void Redraw() override;

signals:
    void neededChanged();

private:
    bool m_needed = false;
};
