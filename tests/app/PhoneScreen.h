/*
 * Sets the environment for a Wayland session in a temporary folder, and runs the compositor phoc
 * in a window of a virtual display. Construct it first, then call open(), and only then start
 * apps, because they inherit the environment and need the socket that open() waits for.
 */
#pragma once

#include "VirtualDisplay.h"

#include <QTemporaryDir>
#include <QtTest>

// The compositor of a phone or tablet on a virtual display. Apps appear there if they are created afterwards.
class PhoneScreen {
public:
    PhoneScreen()
    {
        qputenv("XDG_RUNTIME_DIR", m_folder.path().toUtf8());
        qputenv("XDG_CURRENT_DESKTOP", "Phosh:GNOME");
        qputenv("WAYLAND_DISPLAY", "wayland-0");
        qputenv("DISPLAY", m_display.name); // of the compositor; the app prefers Wayland
        qputenv("WLR_BACKENDS", "x11");
        qputenv("WLR_RENDERER", "pixman");
        qputenv("GSETTINGS_BACKEND", "memory");
    }
    ~PhoneScreen() { end(m_compositor); }

    void open(QSize size, double scale = 2)
    {
        QFile settings(m_folder.filePath("phoc.ini"));
        QVERIFY(settings.open(QFile::WriteOnly));
        // The arguments fill the lowest number first, not the first place in the text: 1080 x 2160
        // at scale 2 gives "scale=2" and "mode=1080x2160".
        settings.write(QStringLiteral("[core]\nxwayland=false\n[output:X11-1]\nscale=%3\nmode=%1x%2\n")
                           .arg(size.width())
                           .arg(size.height())
                           .arg(scale)
                           .toUtf8());
        settings.close();
        // Lets open() be called again with another size. Without a running compositor, this does
        // nothing.
        end(m_compositor);
        start(m_compositor, "phoc", {"-C", settings.fileName()});
        QTRY_VERIFY(QFile::exists(m_folder.filePath("wayland-0")));
    }

    static void start(QProcess &process, const QString &program, const QStringList &arguments)
    {
        // Runs in the child before the program starts. The kernel then ends the child along with
        // its parent.
        process.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); }); // if the test crashes
        process.setProcessChannelMode(QProcess::MergedChannels);
        process.start(program, arguments);
    }
    static void end(QProcess &process)
    {
        process.terminate();
        process.waitForFinished();
    }

private:
    QTemporaryDir m_folder;
    VirtualDisplay m_display;
    QProcess m_compositor;
};
