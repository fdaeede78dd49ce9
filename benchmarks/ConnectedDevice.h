/*
 * Connects the app to a practice company: the constructor points the local data at a temporary
 * folder, writes the company's deployment there and loads it. signIn() then waits in an event loop
 * of its own until the login has reported success, and a failed login ends the process.
 */
#pragma once

#include "core/settings/Deployment.h"
#include "core/settings/SettingFile.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Stage.h"
#include "practice/PracticeCompany.h"

#include <QEventLoop>
#include <QTemporaryDir>

// A device that is connected to a practice company in the same process.
class ConnectedDevice {
public:
    PracticeCompany company;

    ConnectedDevice()
    {
        Debug2::DebugEnabled = false;
        registerPlatformTypes();
        SettingFile::LocalDataPath = m_folder.path();
        const QString file = m_folder.filePath("deployment.json");
        WholeFile::write(file, company.deployment());
        Deployment::Load(file);
    }
    ~ConnectedDevice()
    {
        company.behave();
        // The stage goes while company and m_folder still exist, as members are destroyed only
        // after this body.
        Stage::close();
    }
    Q_DISABLE_COPY_MOVE(ConnectedDevice)

    void signIn()
    {
        QEventLoop loop;
        OAuthController::CheckLogin(company.codeFor("lin.shufen"), {}, [&](bool success) {
            if (!success)
                qFatal("Nobody could sign in");
            loop.quit();
        });
        loop.exec();
    }

private:
    const QTemporaryDir m_folder;
};
