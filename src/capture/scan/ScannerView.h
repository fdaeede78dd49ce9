#pragma once

#include "platform/camera/CameraView.h"
#include "platform/tree/Node.h"

class CodeReader;

// The live picture of the camera, read for QR codes. The camera runs only while this is active.
class ScannerView : public Component {
    Q_OBJECT
    Q_PROPERTY(CameraView *view MEMBER m_view)

public:
    ScannerView();
    ~ScannerView() override;

    std::function<void(const QString &)> OnRead; // a code that stays before the lens is told once
    std::function<void()> OnFail;                // another program holds the camera
    void StopReading();                          // the picture stays
    static void TellNoCamera();

protected:
    void onStart() override;
    void onEnable() override;
    void onDisable() override;

private:
    void open();
    void read(const QString &text);

    CameraView *m_view = nullptr;
    bool m_opened = false;
    QString LastScanned;
    std::unique_ptr<CodeReader> m_reader;
};
