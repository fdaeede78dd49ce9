#pragma once

#include "platform/tree/Node.h"

// Fills a canvas and notifies every ScreenResolutionReceiver when its aspect ratio changes.
class ScreenResolutionManager : public Component {
    Q_OBJECT
    Q_PROPERTY(double updateTime MEMBER UpdateTime)

public:
    static inline Ref<ScreenResolutionManager> Instance; // the first existing one

    double UpdateTime = 0.5; // minimum seconds between two notifications
    double ScreenScale = 0;  // aspect ratio of the last notification

    double CanvasW() const { return node()->width(); }
    double CanvasH() const { return node()->height(); }
    QPointF SizeConv() const; // canvas units per pixel of the device

protected:
    void onCreate() override;
    void onStart() override { ScreenScale = CanvasW() / CanvasH(); }
    void onRectChange() override;

private:
    Task check();

    bool m_checking = false;
};
