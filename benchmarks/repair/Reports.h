#pragma once

#include "SignedIn.h"
#include "storage/Building.h"

#include "repair/RepairRoom.h"

// A device whose user may see all reports.
class Reports : public SignedIn {
public:
    Reports() : SignedIn("rsc", {"view"})
    {
        enterRepair();
        J_Agent::ControllerPerms permissions;
        permissions.RscController.insert("view", {"view"});
        SettingFile::Setting<MainSetting>().route_permission_define = permissions;
    }
};
