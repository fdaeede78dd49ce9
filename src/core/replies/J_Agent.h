#pragma once

#include "core/replies/J_ServerResponse.h"
#include "core/replies/OauthUser.h"
#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"

// Maps each action of a controller to the portal's actions that permit it.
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

// The response to a login at the repair back end.
struct J_Agent : Tovrin::J_ServerResponseBase {
    using ControllerPerm = ::ControllerPerm;
    using ControllerPerms = ::ControllerPerms;

    // Folders, addresses and host names.
    struct env_Params {
        RECORD(env_Params)
        FIELD(QString, quotation_host);
        FIELD(QString, icmc_host);
        FIELD(QString, sign_host);
        FIELD(QString, PROJECT_IMG);
        FIELD(QString, eq_img_dir);
        FIELD(QString, eq_img_url);
        FIELD(QString, mt_img_dir);
        FIELD(QString, mt_img_url);
        FIELD(QString, mt_log_dir);
        FIELD(QString, mt_log_url);
        FIELD(QString, pt_log_dir);
        FIELD(QString, pt_log_url);
        FIELD(QString, inv_img_url);
        FIELD(QString, inv_img_dir);
        FIELD(QString, img_dir);
        FIELD(QString, img_url);
        FIELD(QString, avt_dir);
        FIELD(QString, avt_url);
        FIELD(QString, xls_dir);
        FIELD(QString, xls_url);
        FIELD(QString, simplesaml);
        FIELD(QString, authSource);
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
        COMPUTED(QString, iname2); // the name with the translated type
    };
    using CRMHouse = TextMap<CRMUser>; // by person
    using CRMCom = TextMap<CRMHouse>;  // by room
    using CRMAll = TextMap<CRMCom>;    // by community

    RECORD(J_Agent)
    FIELD(QString, account);
    FIELD(QList<OauthUser>, usernames); // staff
    FIELD(QList<OauthUser>, posters);   // people who can be named in reports
    FIELD(IntMap<QString>, COMs);       // communities of the repair module
    FIELD(TextMap<QString>, routeMap);
    FIELD(std::optional<ControllerPerms>, permissions);
    FIELD(env_Params, Params);
    FIELD(IntMap<QString>, Companies);
    FIELD(CRMAll, CRM);
};
