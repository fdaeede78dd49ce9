#pragma once

#include "platform/time/Event.h"

#include <QString>

// What the device tells the app about its life.
class Device {
public:
    static Event<bool> &onPause(); // true: it goes to the background; false: it comes back
    static Event<> &onLowMemory();
    static Event<> &onQuit(); // the last moment to save

    static void dial(const QString &number); // in the device's telephone
    static void writeTo(const QString &mail, const QString &subject,
                        const QString &body);   // in its mail program
    static void browse(const QString &address); // in its browser; nothing but http and https

    static void Vibrate(); // once and shortly; does nothing where the device can't

    static bool paused();
    static void setPaused(bool paused);

    // Large pieces of memory go back to the system when they are freed. Whoever needs new ones with every
    // frame turns that off meanwhile: asking for them takes longer than filling them.
    static void returnMemorySoon(bool soon = true);
};
