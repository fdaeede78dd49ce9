/*
 * Starts the practice company, signs a user in and times a complete synchronisation into an empty
 * folder. The steps of the constructor depend on each other: the company prints its deployment as
 * one line, which is saved and loaded before signIn() can use the addresses in it. The sign-in
 * then gives run() and other clients of the same company their access.
 */
#pragma once

#include "Compare.h"
#include "storage/Synchronise.h"

#include "core/settings/Deployment.h"
#include "core/settings/SettingFile.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/device/Device.h"
#include "platform/tree/Stage.h"
#include "storage/queries/db_inter.h"

#include <QGuiApplication>
#include <QProcess>
#include <QTemporaryDir>

#include <httplib.h>

// The practice company in a separate process, with this number of additional rows, and a device without data.
class FirstSync {
public:
    explicit FirstSync(int rows, const QStringList &more = {}) // `more`: options for the company
    {
        Debug2::DebugEnabled = false;
        Device::returnMemorySoon();
        registerPlatformTypes();
        m_company.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        m_company.start(QCoreApplication::applicationDirPath() + "/../practice-company",
                        QStringList{"--with-parent", "--rows", QString::number(rows)} + more);
        // The waiting itself is in the condition. It goes on while only a part of the line has
        // come, and ends when nothing arrives for two minutes or the process has ended.
        while (!m_company.canReadLine() && m_company.waitForReadyRead(120'000)) {
        }
        SettingFile::LocalDataPath = m_folder.path();
        const QString file = m_folder.filePath("deployment.json");
        WholeFile::write(file, m_company.readLine());
        if (const QString problem = Deployment::Load(file); !problem.isNull())
            qFatal("%s", qPrintable(problem));
        signIn();
    }
    ~FirstSync()
    {
        // The databases are in m_folder, whose destructor deletes the files after this body, so
        // they are closed first.
        DB_TableBase_rsc::Close_DB_N();
        DB_TableBase_ast::Close_DB_N();
        Stage::close();
        m_company.kill();
        m_company.waitForFinished();
    }

    // The time of a complete synchronisation in seconds.
    double run() { return timed(synchronise, 1); }

    // httplib::Client takes a scheme, host and port without a path, so the slash at the end is cut
    // off. The portal has to end with one.
    static std::string portal() { return Deployment::current().portal.chopped(1).toStdString(); }

private:
    void signIn()
    {
        const Deployment &app = Deployment::current();
        httplib::Client browser(portal());
        const auto answer = browser.Post(
            "/simplesaml/module.php/oauth2/authorize.php?client_id=" + app.client_id.toStdString() +
                "&response_type=code&redirect_uri=" +
                QUrl::toPercentEncoding(app.redirect_uri).toStdString() + "&state=" + std::string(64, 'a'),
            httplib::Params{{"account", "lin.shufen"}, {"password", "qingyan"}});
        // httplib doesn't follow the redirection by default, so the code can be read from its
        // address: "…?code=abc&state=aaa" gives "abc&state=aaa", then "abc". Without an answer the
        // code is empty.
        const QString address = answer ? QString::fromStdString(answer->get_header_value("Location")) : "";
        QEventLoop loop;
        bool success = false;
        OAuthController::CheckLogin(address.section("code=", 1).section('&', 0, 0), {}, [&](bool signedIn) {
            success = signedIn;
            loop.quit();
        });
        // Ends with the callback above, which has to come from the event loop: a quit() before
        // exec() would have no effect.
        loop.exec();
        if (!success)
            qFatal("Nobody could sign in");
        OAuthController::homeType = OAuthController::RSC;
        DB_TableBase_rsc::I()->connection(); // like the home scene
    }

    QTemporaryDir m_folder;
    QProcess m_company;
};
