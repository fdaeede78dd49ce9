#pragma once

#include "data/OrderedMap.h"
#include "data/Record.h"

// What the repair back end answers to its login.
struct J_Agent {
    // The portal's actions that allow an action of a controller.
    struct ControllerPerm : TextMap<QStringList> {
        QStringList findActionMapping(const QString &action) const { return value(action); }
    };

    struct ControllerPerms {
        RECORD(ControllerPerms)
        FIELD(ControllerPerm, RscController);
        FIELD(ControllerPerm, MaintainController);
        FIELD(ControllerPerm, ValidateController);
        FIELD(ControllerPerm, DefController);
    };

    struct CRMUser {
        RECORD(CRMUser)
        FIELD(QString, hid);
        FIELD(QString, iname);
        FIELD(int, isex);
        FIELD(QString, iemail);
        FIELD(int, type); // 1 resident, 2 designated person
        FIELD(QString, iintid);
        FIELD(QString, id);
        FIELD(int, renter);
        FIELD(QString, contact_user);
        FIELD(QString, contact_phone);
        COMPUTED(QString, iname2); // the name and, in the current language, what the type says
    };
    using CRMHouse = TextMap<CRMUser>; // by room
    using CRMCom = TextMap<CRMHouse>;  // by house
    using CRMAll = TextMap<CRMCom>;    // by community
};
