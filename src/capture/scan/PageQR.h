#pragma once

#include "shell/pages/PageBase.h"

// The region Scan: a label held before the camera leads to its record.
class PageQR : public PageBase {
    Q_OBJECT

public:
    void INIT() override;
    void Reopen() override;
    void OpenCam(); // does nothing while the scanner is there

    static void ProcQR(const QString &text);

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    Task AskPermission(bool again); // only then is a refusal told

    bool m_asking = false;
    int m_resumed = 0; // its listener
    Ref<Node> m_scanner;
};
