#pragma once

#include "shell/pages/PageBase.h"

// The region Scan, which opens the record of a scanned label.
class PageQR : public PageBase {
    Q_OBJECT

public:
    void INIT() override;
    void Reopen() override;
    void OpenCam(); // no effect if the scanner is already open

    static void ProcQR(const QString &text);

protected:
    void onCreate() override;

private:
    Task AskPermission(bool again); // `again`: shows a message if permission was refused
    void showNoCamera();

    bool m_asking = false;
    Ref<Node> m_scanner;
    Ref<Node> m_noCamera; // shown instead of the scanner
};
