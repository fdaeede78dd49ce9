/*
 * Turns the scaler's settings into one factor and refits the canvas on the same node when they are
 * set.
 */
#include "platform/rect/CanvasScaler.h"

#include "platform/rect/Canvas.h"
#include "platform/tree/Node.h"

void CanvasScaler::setUiScaleMode(ScaleMode mode)
{
    m_mode = mode;
    fitCanvas();
}

void CanvasScaler::setScaleFactor(double factor)
{
    m_scaleFactor = factor;
    fitCanvas();
}

double CanvasScaler::pixelsPerUnit() const
{
    // Falls back to 1, so that Canvas::fit never divides by zero.
    return enabled() && m_mode == ConstantPixelSize && m_scaleFactor > 0 ? m_scaleFactor : 1;
}

void CanvasScaler::fitCanvas()
{
    if (auto *canvas = node() ? node()->component<Canvas>() : nullptr)
        canvas->fit();
}
