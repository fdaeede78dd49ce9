#pragma once

#include "platform/camera/Access.h"

#include <QString>

// The photos that the user has on the device.
class PhotoLibrary {
public:
    static Access &access();

    // Lets the user pick a photo. The path is empty if they cancel. Does nothing if the library is already
    // open.
    static void open(const QString &title, std::function<void(const QString &path)> picked);
};
