#pragma once

#include "platform/camera/CameraView.h"
#include "platform/tree/Node.h"

class CodeReader;

// The live picture of the camera, with QR code detection. The camera only runs while this is active.
class ScannerView : public Component {
    Q_OBJECT
    Q_PROPERTY(CameraView *view MEMBER m_view)

public:
    ScannerView();
    ~ScannerView() override;

    std::function<void(const QString &)> OnRead; // called once for a code as long as it stays visible
    std::function<void()> OnFail;                // called if the camera can't be used
    void StopReading();                          // keeps the live picture
    static void TellNoCamera();
    static inline const QString NoCamera = "[[找不到相機]]";

protected:
    void onStart() override;
    void onEnable() override;
    void onDisable() override;

private:
    void open();
    void read(const QStringList &texts);

    CameraView *m_view = nullptr;
    bool m_opened = false;
    QString LastScanned;
    std::unique_ptr<CodeReader> m_reader;
};
