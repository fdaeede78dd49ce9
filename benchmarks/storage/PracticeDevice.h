#pragma once

#include "ConnectedDevice.h"
#include "storage/Synchronise.h"

// A device whose user has signed in, and has synchronised.
class PracticeDevice : public ConnectedDevice {
public:
    PracticeDevice()
    {
        signIn();
        OAuthController::homeType = OAuthController::RSC;
        synchronise();
    }
    ~PracticeDevice() { DB_TableBase_rsc::Close_DB_N(); }
    Q_DISABLE_COPY_MOVE(PracticeDevice)
};
