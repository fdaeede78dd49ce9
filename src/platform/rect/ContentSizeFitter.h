/*
 * Declares a fitter with one switch per axis, whose setters mark the node for layout.
 */
#pragma once

#include "platform/rect/Fitter.h"

// Gives its node the preferred size of the content.
class ContentSizeFitter : public Fitter {
    Q_OBJECT
    Q_PROPERTY(bool fitWidth READ fitWidth WRITE setFitWidth)
    Q_PROPERTY(bool fitHeight READ fitHeight WRITE setFitHeight)

public:
    bool fitWidth() const { return m_fitWidth; }
    bool fitHeight() const { return m_fitHeight; }
    void setFitWidth(bool fit);
    void setFitHeight(bool fit);

    std::optional<double> size(Axis axis) const override;

private:
    // While a switch is off, size returns nullopt and the parent's group may control that axis.
    bool m_fitWidth = false;
    bool m_fitHeight = false;
};
