#pragma once

#include "platform/time/Event.h"

#include <QString>

// Events of the device, and the programs and functions that it offers.
class Device {
public:
    static Event<bool> &onPause(); // true when the app goes to the background, false when it returns
    static Event<> &onLowMemory();
    static Event<> &onQuit(); // the last chance to save
    // The device has no program for what the user wants to open with one of these functions or in a web page.
    static Event<> &onNoProgram();

    static void dial(const QString &number); // opens the phone app
    // Opens the mail app.
    static void writeTo(const QString &mail, const QString &subject, const QString &body);
    static void browse(const QString &address); // opens the browser; only for http and https
    // Opens a picture, video or document with the program for it. Anything that could run itself isn't
    // opened. `sentAs` is the MIME type that the server has given, if any.
    static void openFile(const QString &path, const QString &sentAs = {});

    static void Vibrate(); // has no effect yet, because the app doesn't support any vibrator

    // The app is paused as long as there is a reason.
    enum PauseReason { Hidden, Locked, Asleep };
    static bool paused();
    static void setPaused(bool paused, PauseReason reason = Hidden);

    // By default, large blocks of memory return to the system when they are freed. Turn that off while every
    // frame needs new ones, because allocating them takes longer than filling them.
    static void returnMemorySoon(bool soon = true);
};
