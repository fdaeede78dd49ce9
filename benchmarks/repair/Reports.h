#pragma once

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "storage/Building.h"

#include "capture/CaptureTypes.h"
#include "repair/RepairRoom.h"

#include <QGuiApplication>
#include <QTemporaryDir>

// A device of community 12 whose user sees all reports. The clock is stepped by hand: waits cost nothing.
class Reports {
public:
    Reports()
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerCaptureTypes();
        enterRepair();
        Clock::stepByHand(true);
        Stage::open();
        SettingFile::LocalDataPath = m_folder.path();
        OAuthController::homeType = OAuthController::RSC;
        UserSetting &setting = OAuthController::UserSettingInstance();
        setting.RSC_COMs = {{12, "A"}};
        setting.COMID = 12;
        setting.User.company_id = 30;
        setting.User.account = "lin_1";
        J_User::J_softwares::J_software_functions right;
        right.action = "view";
        right.enable = 1;
        J_User::J_softwares repairs;
        repairs.code = "rsc";
        repairs.software_functions = QList<J_User::J_softwares::J_software_functions>{right};
        J_User::J_buildings building;
        building.building_id = 12;
        building.softwares = QList<J_User::J_softwares>{repairs};
        setting.User.buildings = QList<J_User::J_buildings>{building};
        J_Agent::ControllerPerms permissions;
        permissions.RscController.insert("view", {"view"});
        SettingFile::Setting<MainSetting>().route_permission_define = permissions;
    }
    ~Reports()
    {
        Stage::close();
        DB_TableBase_rsc::Close_DB_N();
    }
    Q_DISABLE_COPY_MOVE(Reports)

private:
    const QTemporaryDir m_folder;
};
