#pragma once

#include "platform/camera/Access.h"

// The photos that the user has on the device.
class PhotoLibrary {
public:
    static Access &access()
    {
        static Access access;
        return access;
    }
};
