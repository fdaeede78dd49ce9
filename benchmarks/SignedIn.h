/*
 * Puts a signed-in user directly into the global settings, without a login. The constructor opens
 * the stage, moves the local data into a temporary folder and fills the shared UserSetting, so the
 * object has to exist before code that reads these.
 */
#pragma once

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "storage/database/DB_TableBase_rsc.h"

#include "capture/CaptureTypes.h"

#include <QGuiApplication>
#include <QTemporaryDir>

// A device in community 12 whose user has these rights in one software. The clock is stepped by hand, so that
// waits take no time.
class SignedIn {
public:
    SignedIn(const QString &software, const QStringList &actions)
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
        SettingFile::LocalDataPath = m_folder.path();
        OAuthController::homeType = OAuthController::RSC;
        UserSetting &setting = OAuthController::UserSettingInstance();
        setting.RSC_COMs = {{12, "A"}};
        setting.COMID = 12;
        setting.User.company_id = 30;
        setting.User.account = "lin_1";
        // software_functions has to hold a list, even an empty one, before the loop dereferences
        // it.
        J_User::J_softwares rights{.code = software, .software_functions = {{}}};
        for (const QString &action : actions)
            *rights.software_functions
                << J_User::J_softwares::J_software_functions{.action = action, .enable = 1};
        J_User::J_buildings building;
        // The same 12 as in COMID and RSC_COMs, so the rights belong to the chosen community.
        building.building_id = 12;
        building.softwares = QList<J_User::J_softwares>{rights};
        setting.User.buildings = QList<J_User::J_buildings>{building};
    }
    ~SignedIn()
    {
        Stage::close();
        // The database closes before m_folder is destroyed and removes its files.
        DB_TableBase_rsc::Close_DB_N();
    }
    Q_DISABLE_COPY_MOVE(SignedIn)

private:
    const QTemporaryDir m_folder;
};
