#pragma once

#include "platform/rect/Fitter.h"

// Keeps the aspect ratio of its node.
class AspectRatioFitter : public Fitter {
    Q_OBJECT
    Q_PROPERTY(Mode aspectMode READ aspectMode WRITE setAspectMode)
    Q_PROPERTY(double aspectRatio READ aspectRatio WRITE setAspectRatio)

public:
    enum Mode {
        None,
        WidthControlsHeight,
        HeightControlsWidth,
        FitInParent,    // as large as the parent allows
        EnvelopeParent, // as small as possible while it covers the parent
    };
    Q_ENUM(Mode)

    Mode aspectMode() const { return m_mode; }
    double aspectRatio() const { return m_ratio; }
    void setAspectMode(Mode mode);
    void setAspectRatio(double ratio); // width / height

    std::optional<double> size(Axis axis) const override;

protected:
    void onRectChange() override;

private:
    Mode m_mode = None;
    double m_ratio = 1;
};
