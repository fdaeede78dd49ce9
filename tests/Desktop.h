#pragma once

#include "VirtualDisplay.h"

// A virtual display with a window manager, for tests that need an active window. Create it before the
// application object.
class Desktop : public VirtualDisplay {
public:
    explicit Desktop(const char *inputMethod)
    {
        qputenv("DISPLAY", name);
        qputenv("QT_QPA_PLATFORM", "xcb");
        qputenv("QT_QUICK_BACKEND", "software");
        qputenv("QT_IM_MODULE", inputMethod);
        m_manager.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); });
        m_manager.start("openbox", {"--startup", "echo ready"});
        m_manager.waitForReadyRead();
    }
    ~Desktop()
    {
        m_manager.terminate();
        m_manager.waitForFinished();
    }

private:
    QProcess m_manager;
};
