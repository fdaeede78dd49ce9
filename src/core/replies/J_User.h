#pragma once

#include "platform/data/Record.h"

#include <QList>

#include <optional>

// A user of the portal, with their buildings and rights.
struct J_User {
    enum User_State { empty = 0, valid = 1 };

    // A module and the user's rights in it.
    struct J_softwares {
        struct J_software_functions {
            RECORD(J_software_functions)
            FIELD(QString, function_name);
            FIELD(QString, action);
            FIELD(int, enable); // granted if above 0
        };

        RECORD(J_softwares)
        FIELD(QString, name);
        FIELD(QString, code); // "rsc", "inventory", "dorel"
        FIELD(QString, type);
        FIELD(int, enable);
        FIELD(std::optional<QList<J_software_functions>>, software_functions);
    };

    struct J_buildings {
        RECORD(J_buildings)
        FIELD(int, company_id);
        FIELD(int, building_id); // the community's id
        FIELD(QString, building_name);
        FIELD(std::optional<QList<J_softwares>>, softwares);
    };

    RECORD(J_User)
    FIELD(int, user_id);
    FIELD(int, company_id);
    FIELD(QString, company_name);
    FIELD(int, department_id);
    FIELD(int, position_id);
    FIELD(QString, account);
    FIELD(QString, provider);
    FIELD(int, provider_id);
    FIELD(QString, username);
    FIELD(int, sex);
    FIELD(int, height);
    FIELD(int, weight);
    FIELD(int, authority);
    FIELD(QString, job);
    FIELD(QString, telephone);
    FIELD(QString, phone);
    FIELD(QString, email);
    FIELD(QString, address);
    FIELD(int, status);
    FIELD(QString, created_at);
    FIELD(QString, updated_at);
    FIELD(QString, deleted_at);
    FIELD(QString, date_logined);
    FIELD(QString, access_token);                        // for the residents service
    FIELD(std::optional<QList<J_softwares>>, softwares); // rights for the company as a whole
    FIELD(std::optional<QList<J_buildings>>, buildings);
    FIELD(int, lifetime);
    FIELD(QString, lifetime_at);
    COMPUTED(User_State, user_State);

    // True if the user has a right in a module ("rsc", "inventory", "dorel"), or one of several. Only the
    // first matching right counts. `can` matches rights that begin with the action, `can2` rights with which
    // the action begins.
    static constexpr int currentCommunity = -1; // 0 is the company as a whole
    bool can(const QString &software_code, const QString &action, int comid = currentCommunity) const;
    bool can(const QString &software_code, const QStringList &actions, int comid = currentCommunity) const;
    bool can2(const QString &software_code, const QString &action, int comid = currentCommunity) const;
    bool can2(const QString &software_code, const QStringList &actions, int comid = currentCommunity) const;

    using Softwares = std::optional<QList<J_softwares>>;
    static bool softwarecan(const Softwares &softwares, const QString &software_code, const QString &action);
    static bool softwarecan2(const Softwares &softwares, const QString &software_code, const QString &action);

    const J_buildings *building(int id) const; // null if the user isn't assigned to it

private:
    const Softwares &softwaresIn(int comid) const;
};
