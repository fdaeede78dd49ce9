#pragma once

#include "platform/tree/Node.h"

// Stands in a canvas, as large as that, and tells every ScreenResolutionReceiver when its shape changes.
class ScreenResolutionManager : public Component {
    Q_OBJECT
    Q_PROPERTY(double updateTime MEMBER UpdateTime)

public:
    static inline Ref<ScreenResolutionManager> Instance; // the first one that lives

    double UpdateTime = 0.5; // seconds in which at most one change is told
    double ScreenScale = 0;  // width to height, as it was told last

    double CanvasW() const { return node()->width(); }
    double CanvasH() const { return node()->height(); }
    QPointF SizeConv() const; // units of the canvas a pixel of the device

protected:
    void onCreate() override;
    void onStart() override { ScreenScale = CanvasW() / CanvasH(); }
    void onRectChange() override;

private:
    Task check();

    bool m_checking = false;
};
