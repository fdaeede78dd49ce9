#pragma once

#include "storage/Synchronise.h"

#include "core/settings/Deployment.h"
#include "core/settings/SettingFile.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Stage.h"
#include "practice/PracticeCompany.h"

#include <QTemporaryDir>

// A device whose user has signed in to a practice company in the same process, and has synchronised.
class PracticeDevice {
public:
    PracticeCompany company;

    PracticeDevice()
    {
        Debug2::DebugEnabled = false;
        registerPlatformTypes();
        SettingFile::LocalDataPath = m_folder.path();
        const QString file = m_folder.filePath("deployment.json");
        WholeFile::write(file, company.deployment());
        Deployment::Load(file);
        QEventLoop loop;
        OAuthController::CheckLogin(company.codeFor("lin.shufen"), {}, [&](bool success) {
            if (!success)
                qFatal("Nobody could sign in");
            loop.quit();
        });
        loop.exec();
        OAuthController::homeType = OAuthController::RSC;
        synchronise();
    }
    ~PracticeDevice()
    {
        company.behave();
        DB_TableBase_rsc::Close_DB_N();
        Stage::close();
    }
    Q_DISABLE_COPY_MOVE(PracticeDevice)

private:
    const QTemporaryDir m_folder;
};
