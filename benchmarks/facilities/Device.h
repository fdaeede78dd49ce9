#pragma once

#include "capture/CaptureTypes.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "facilities/FacilitiesRoom.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "shell/pages/PageBase.h"
#include "storage/queries/db_inter.h"

#include <QGuiApplication>
#include <QTemporaryDir>

// A device of community 12 that shows the region 資產設備. The clock is stepped by hand: waits cost nothing.
class Device12 {
public:
    Device12()
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerCaptureTypes();
        enterFacilities();
        Clock::stepByHand(true);
        Stage::open();
        SettingFile::LocalDataPath = m_folder.path();
        OAuthController::homeType = OAuthController::RSC;
        UserSetting &setting = OAuthController::UserSettingInstance();
        setting.RSC_COMs = {{12, "A"}};
        setting.COMID = 12;
        J_User::J_softwares software{.code = "dorel", .software_functions = {{}}};
        for (const QString right : {"equip", "patrol_check"})
            *software.software_functions
                << J_User::J_softwares::J_software_functions{.action = right, .enable = 1};
        setting.User.buildings = {{{.building_id = 12, .softwares = {{software}}}}};
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::資產設備);
    }
    ~Device12()
    {
        PageBase::Reset();
        root->destroyNow();
        Stage::close();
        DB_TableBase_rsc::Close_DB_N();
        db_inter::CleanCategoryCache();
    }
    Q_DISABLE_COPY_MOVE(Device12)

    Node *root = nullptr;

private:
    const QTemporaryDir m_folder;
};
