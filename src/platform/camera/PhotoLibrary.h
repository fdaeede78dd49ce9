#pragma once

#include "platform/camera/Access.h"

#include <QString>

// The photos that the user has on the device.
class PhotoLibrary {
public:
    static Access &access();

    // Lets the user pick one; the path is empty if they don't. Nothing happens while it is open.
    static void open(const QString &title, std::function<void(const QString &path)> picked);
};
