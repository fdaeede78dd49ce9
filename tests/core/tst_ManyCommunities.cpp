#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/net/HttpClient.h"
#include "platform/tree/Stage.h"
#include "practice/PracticeCompany.h"

#include <QTemporaryDir>
#include <QtTest>

using OAuth = OAuthController;

// The user works in twelve communities: 27, 15, and 1003 to 1012.
class tst_ManyCommunities : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        Debug2::DebugEnabled = false;
        SettingFile::LocalDataPath = m_folder.path();
        registerPlatformTypes();
        const QString file = m_folder.filePath("deployment.json");
        QVERIFY(WholeFile::write(file, m_company.deployment()));
        QCOMPARE(Deployment::Load(file), QString());
        m_company.growCommunities(10);
        OAuth::Patience = 8; // all functions check what the responses have changed
    }

    void init()
    {
        OAuth::Logout();
        OAuth::homeType = OAuth::NA;
        signIn("lin.shufen");
        m_company.forget();
    }

    void cleanup()
    {
        m_company.behave();
        MainSetting::SilentSeconds = 60;
        HttpClient::patience = 8;
    }

    void cleanupTestCase() { Stage::close(); }

    void severalAreRequestedAtOnce()
    {
        OAuth::Logout();
        m_company.misbehave({.delay = 0.05});
        m_company.mostAtOnce();
        signIn("lin.shufen");
        QCOMPARE(m_company.mostAtOnce(), 5);
        QCOMPARE(OAuth::RSC_COMs().size(), 12);
        QCOMPARE(OAuth::AST_COMs().size(), 13); // with the company; needs the rights in each community
        QCOMPARE(withRights(), OAuth::RSC_COMs().keys());
        QCOMPARE(withResidents(), OAuth::RSC_COMs().keys());
        QCOMPARE(m_company.notes(), QStringList());

        // The same applies to the rights that a synchronisation still has to fetch.
        OAuth::UserSettingInstance().COMsWithoutRights = OAuth::RSC_COMs().keys();
        for (J_User::J_buildings &building : *OAuth::UserSettingInstance().User.buildings)
            building.softwares.reset();
        m_company.mostAtOnce();
        run(OAuth::LoginRSC({}, OAuth::NoResidents));
        QCOMPARE(m_company.mostAtOnce(), 5);
        QCOMPARE(withRights(), OAuth::RSC_COMs().keys());
        QCOMPARE(OAuth::UserSettingInstance().COMsWithoutRights, QList<int>());
    }

    // A later start renews all rights, but only the residents of the current community, and fetches missing
    // ones.
    void aLaterStart()
    {
        UserSetting &setting = OAuth::UserSettingInstance();
        setting.COMID = 1005;
        setting.com_inhabitants->remove(27);
        setting.com_inhabitants->insert(1003, {}); // after an incomplete response
        signIn();
        QCOMPARE(requested("userinfo/").size(), 12);
        QCOMPARE(requested("comid="), QStringList({"1003", "1005", "27"}));
        QCOMPARE(withResidents(), OAuth::RSC_COMs().keys());

        OAuth::homeType = OAuth::RSC;
        OAuth::SetCOMID(1008);
        m_company.forget();
        run(OAuth::LoginRSC({}, OAuth::OfCommunity));
        QCOMPARE(requested("comid="), QStringList("1008"));
        OAuth::homeType = OAuth::NA;

        // The current community is lost, and another one will open.
        m_company.withdraw("lin.shufen", 1008, {"rsc", "dorel", "inventory"});
        signIn();
        QCOMPARE(OAuth::RSC_COMs().size(), 11);
        QCOMPARE(withResidents(), OAuth::RSC_COMs().keys());
        m_company.withdraw("lin.shufen", 1008, {});

        // Nothing is stored after a change of the user, or by an early version of the app.
        signIn("wang.meiling");
        m_company.forget();
        signIn("lin.shufen");
        QCOMPARE(requested("comid=").size(), 12);
        m_company.forget();
        setting.com_inhabitants.reset();
        signIn();
        QCOMPARE(requested("comid=").size(), 12);
    }

    // After a request without a response, no further ones start, even if slower responses still arrive.
    void aSilentServer_data()
    {
        QTest::addColumn<QString>("path");
        QTest::addColumn<int>("bytesPerSecond");
        QTest::newRow("rights") << "userinfo/" << 3000;
        QTest::newRow("residents") << "comid=" << 400;
    }
    void aSilentServer()
    {
        QFETCH(QString, path);
        QFETCH(int, bytesPerSecond);
        OAuth::UserSettingInstance().com_inhabitants.reset();
        MainSetting::SilentSeconds = 0.3;
        m_company.misbehave({.path = path.toStdString() + "27", .silent = true});
        m_company.misbehave({.path = path.toStdString(), .bytesPerSecond = bytesPerSecond});
        run(OAuth::RetriveUser(true));
        QCOMPARE(requested(path).size(), 5);
        QCOMPARE(withRights(), OAuth::RSC_COMs().keys());
        QCOMPARE(withResidents().size(), path == "comid=" ? 4 : 12);
    }

    // After a logout, no further requests start. The next sign-in stops an earlier one whose requests are
    // still running.
    void aSignInThatIsStopped()
    {
        m_company.misbehave({.path = "userinfo/", .times = 5, .delay = 0.3});
        const TaskHandle late = TaskHost::Instance()->start(OAuth::RetriveUser(true));
        QTRY_COMPARE(requested("userinfo/").size(), 5);
        OAuth::Logout();
        QTRY_VERIFY(!late.running());
        QCOMPARE(requested("userinfo/").size(), 5);
        QCOMPARE(OAuth::User().user_State(), J_User::empty);

        m_company.forget();
        HttpClient::patience = 0.4;
        m_company.misbehave({.path = "userinfo/", .times = 5, .delay = 1});
        bool failed = false;
        OAuth::CheckLogin(m_company.codeFor("lin.shufen"), {}, [&](bool success) { failed = !success; });
        QTRY_VERIFY(failed);
        HttpClient::patience = 8;
        OAuth::Logout();
        signIn("wang.meiling");
        QTest::qWait(1000);
        QCOMPARE(requested("userinfo/").size(), 5 + 1);
        QCOMPARE(OAuth::User().account, "wang.meiling");
        QCOMPARE(OAuth::User().buildings->size(), 1);
    }

private:
    void run(Task task)
    {
        const TaskHandle running = TaskHost::Instance()->start(std::move(task));
        QTRY_VERIFY(!running.running());
    }

    void signIn(const QString &account = {}) // without an account, the stored user starts the app again
    {
        if (!account.isEmpty())
            OAuth::UserSettingInstance().Token = {}; // otherwise the stored user would be signed in
        bool success = false;
        OAuth::CheckLogin(account.isEmpty() ? QString() : m_company.codeFor(account), {},
                          [&](bool signedIn) { success = signedIn; });
        QTRY_VERIFY(success);
    }

    // The communities whose data was requested at this address, sorted as texts.
    QStringList requested(const QString &address) const
    {
        QStringList communities;
        for (const SeenRequest &request : m_company.requests()) {
            const QString target = request.path + "?comid=" + request.field("comid");
            if (request.method == "GET" && target.contains(address))
                communities << target.section(address, 1).section('?', 0, 0);
        }
        communities.removeAll(QString());
        communities.sort();
        return communities;
    }

    static QList<int> withRights()
    {
        QList<int> communities = OAuth::RSC_COMs().keys();
        communities.removeIf([](int id) { return !OAuth::User().can(OAuth::CODE_rsc, "post", id); });
        return communities;
    }

    static QList<int> withResidents()
    {
        const auto &stored = OAuth::UserSettingInstance().com_inhabitants;
        QList<int> communities = OAuth::RSC_COMs().keys();
        communities.removeIf(
            [&](int id) { return !stored || !stored->find(id) || stored->find(id)->data.isEmpty(); });
        return communities;
    }

    QTemporaryDir m_folder;
    PracticeCompany m_company;
};

QTEST_MAIN(tst_ManyCommunities)
#include "tst_ManyCommunities.moc"
