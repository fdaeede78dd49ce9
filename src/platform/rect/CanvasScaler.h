#pragma once

#include "platform/tree/Component.h"

// Defines how many pixels a unit of its canvas has. Without a scaler a unit is one pixel.
class CanvasScaler : public Component {
    Q_OBJECT
    Q_PROPERTY(ScaleMode uiScaleMode READ uiScaleMode WRITE setUiScaleMode)
    Q_PROPERTY(double scaleFactor READ scaleFactor WRITE setScaleFactor)
    Q_PROPERTY(double referencePixelsPerUnit READ referencePixelsPerUnit WRITE setReferencePixelsPerUnit)

public:
    enum ScaleMode { ConstantPixelSize, ScaleWithScreenSize };
    Q_ENUM(ScaleMode)

    ScaleMode uiScaleMode() const { return m_mode; }
    double scaleFactor() const { return m_scaleFactor; }
    double referencePixelsPerUnit() const { return m_referencePixelsPerUnit; }
    void setUiScaleMode(ScaleMode mode);
    void setScaleFactor(double factor); // only used in the mode for a constant pixel size
    void setReferencePixelsPerUnit(double pixels) { m_referencePixelsPerUnit = pixels; }
    double pixelsPerUnit() const; // the result, which the canvas uses

protected:
    void onEnable() override { fitCanvas(); }
    void onDisable() override { fitCanvas(); }

private:
    void fitCanvas();

    ScaleMode m_mode = ConstantPixelSize;
    double m_scaleFactor = 1;
    double m_referencePixelsPerUnit = 100;
};
