/*
 * Checks how MainSetting and UserSetting are written to set.json and user.save and read back, also
 * from broken files, after a killed process and on a full disk. Some tests use the shared
 * instances from Setting<T>(), which SaveChanges() and the pause and quit signals save; they call
 * WaitForWriters() before they look for files written in the background. The others call Save()
 * and Load() on objects of their own. init() removes both files before each test, but the shared
 * instances keep their values, so a test can't expect defaults from them after
 * pausingSavesEverySetting.
 */
#include "core/settings/Crypto.h"
#include "core/settings/MainSetting.h"
#include "core/settings/UserSetting.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/PrivateFolder.h"
#include "platform/data/WholeFile.h"

#include <QtTest>

#include <csignal>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

class tst_SettingFile : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;
    // Members are initialized in the order of their declaration, so m_folder has to stand above
    // the two paths made from it.
    QString m_set = m_folder.filePath("set.json");
    QString m_user = m_folder.filePath("user.save");

    // Fills community 12 with houses "0", "1" and so on, each with two inhabitants of whom the
    // first has a name. emplace() drops any residents from before. The number of houses sets the
    // size of the file.
    static void addResidents(UserSetting &user, int houses)
    {
        UserSetting::InhabitantsData::HidData house;
        house.inhabitant.emplace(2);
        auto &data = user.com_inhabitants.emplace()[12].data;
        for (int i = 0; i < houses; ++i) {
            house.inhabitant->first().iname = "住戶" + QString::number(i);
            data[QString::number(i)] = house;
        }
    }

private slots:
    // Sets the path each time because some tests below point it at another folder.
    void init()
    {
        SettingFile::LocalDataPath = m_folder.path();
        QFile::remove(m_set);
        QFile::remove(m_user);
    }

    void pausingSavesEverySetting()
    {
        // One call covers one message, and two are expected, one for each settings file.
        QTest::ignoreMessage(QtInfoMsg, "Setting File Missing, Default Used.");
        QTest::ignoreMessage(QtInfoMsg, "Setting File Missing, Default Used.");
        MainSetting &main = SettingFile::Setting<MainSetting>();
        QCOMPARE(&SettingFile::Setting<MainSetting>(), &main);
        QVERIFY(!QFile::exists(m_set));

        // Raised with false, the signal must not write anything.
        TaskHost::Instance()->_Pause.raise(false);
        QVERIFY(!QFile::exists(m_set) && !QFile::exists(m_user));

        TaskHost::Instance()->_Pause.raise(true);
        SettingFile::WaitForWriters();
        QCOMPARE(WholeFile::read(m_set),
                 R"({"DetailPanelSpeed":4,"SoundVolume":1,"DistanceBetweenHotspotAndWindow":100,)"
                 R"("ItemLoadDistanceHorizontal":10,"ItemLoadDistanceVertical":7,"MEPFadeDistance":6,)"
                 R"("ItemUnLoadDistance":0.5,"WWWTimeout":3,"WWWTimeout_Sendfile":30,"WalkingAdjust":1,)"
                 R"("Lex":"zhtw","MsgLastTime":"0001-01-01T00:00:00","TextSize":100,"PPIScale":100,)"
                 R"("threeDMode":0,"SkipTutorial":false,"SignedOut":0})");
        // user.save holds encrypted Base64 text. Members without a value, such as the access token
        // and the residents, don't appear in it at all.
        const QByteArray user = Crypto::desDecryptBase64(*WholeFile::read(m_user));
        QCOMPARE(
            user,
            R"({"Token":{"expires_in":0,"last_mod":"0001-01-01T00:00:00","token_State":0},)"
            R"("User":{"user_id":0,"company_id":0,"department_id":0,"position_id":0,"provider_id":0,)"
            R"("sex":0,"height":0,"weight":0,"authority":0,"status":0,"lifetime":0,"user_State":0},)"
            R"("Companies":{},"RSC_COMs":{},"COMsWithoutRights":[],"AST_COMs":{},"COMID":0,"KnownCOMs":{}})");

        main.TextSize = 120;
        // The file is read without WaitForWriters(), so the quit handler must have finished
        // writing when raise() returns.
        TaskHost::Instance()->_Quit.raise();
        QVERIFY(WholeFile::read(m_set)->contains("\"TextSize\":120"));
    }

    void aChangeIsSaved()
    {
        MainSetting &main = SettingFile::Setting<MainSetting>();
        // Removes the file first, so that its existence afterwards tells whether SaveChanges() has
        // written it.
        const auto saves = [this] {
            QFile::remove(m_set);
            SettingFile::SaveChanges();
            SettingFile::WaitForWriters();
            return QFile::exists(m_set);
        };
        saves(); // changes by other tests
        // Without a change nothing is written, even though the file is gone.
        QVERIFY(!saves());
        main.SkipTutorial = !main.SkipTutorial;
        // The first call writes the flipped value, and the second finds nothing new.
        QVERIFY(saves() && !saves());
    }

    void nothingIsSavedWhileFilesMustStay()
    {
        SettingFile::MaySave = false;
        // Makes sure that there is a change to save, or the test would pass without MaySave having
        // any effect.
        ++SettingFile::Setting<MainSetting>().TextSize;
        SettingFile::SaveChanges();
        TaskHost::Instance()->_Pause.raise(true);
        TaskHost::Instance()->_Quit.raise();
        SettingFile::Setting<UserSetting>().SaveBeside();
        SettingFile::WaitForWriters();
        // Reset before the check, which would leave the function on failure and keep the later
        // tests from saving.
        SettingFile::MaySave = true;
        QVERIFY(!QFile::exists(m_set) && !QFile::exists(m_user));
    }

    // Members read before the broken place keep the file's values, and the rest keep their
    // defaults. In the first row SoundVolume becomes 0.5, TextSize fails on "abc" and stays 100,
    // and Lex stays "zhtw" although "en" follows.
    void brokenFilesLeaveDefaults_data()
    {
        QTest::addColumn<QByteArray>("content");
        QTest::addColumn<QString>("set"); // the resulting SoundVolume, TextSize and Lex
        QTest::newRow("wrong type") << QByteArray(R"({"SoundVolume":0.5,"TextSize":"abc","Lex":"en"})")
                                    << "0.5 100 zhtw";
        QTest::newRow("empty") << QByteArray("") << "1 100 zhtw";
        QTest::newRow("half") << QByteArray(R"({"SoundVolume":0.5,"TextSize":)") << "0.5 100 zhtw";
        QTest::newRow("in a text") << QByteArray("{\"TextSize\":120,\"Lex\":\"e,") << "1 120 zhtw";
        QTest::newRow("no object") << QByteArray("[1]") << "1 100 zhtw";
    }
    void brokenFilesLeaveDefaults()
    {
        QFETCH(QByteArray, content);
        QFETCH(QString, set);
        QVERIFY(WholeFile::write(m_set, content));
        const QRegularExpression broken("^Setting File Broken, Default Used\\. \n.");
        QTest::ignoreMessage(QtWarningMsg, broken);
        MainSetting main;
        QVERIFY(!main.Load());
        QCOMPARE(QString("%1 %2 %3").arg(main.SoundVolume).arg(main.TextSize).arg(main.Lex), set);

        // user.save is tried with text that isn't encrypted and with encrypted text cut short.
        // Eight Base64 characters hold at most 6 bytes, so the cut goes through the last 8-byte
        // DES block.
        for (const QByteArray &text : {content, Crypto::desEncryptBase64(content).chopped(8)}) {
            QVERIFY(WholeFile::write(m_user, text));
            QTest::ignoreMessage(QtWarningMsg, broken);
            UserSetting user;
            QVERIFY(!user.Load());
            QCOMPARE(user.COMID, 0);
            // After a failed Load() the object can still replace the broken file with a readable
            // one.
            QVERIFY(user.Save() && user.Load());
        }
    }

    // Unlike a wrong type, a null or an unknown member is no error: Load() returns true, TextSize
    // stays 100 and the members after them are still read.
    void missingMembersKeepTheirDefaults()
    {
        QVERIFY(WholeFile::write(m_set, R"({"Lex":"en","TextSize":null,"Unknown":{"a":1},"threeDMode":2})"));
        MainSetting main;
        QVERIFY(main.Load());
        QCOMPARE(main.Lex, "en");
        QCOMPARE(main.TextSize, 100);
        QCOMPARE(main.threeDMode, 2);
    }

    void theSignInComesBack()
    {
        UserSetting user;
        addResidents(user, 3);
        // House "0" gets the two inhabitants of house "1" as customers, so its all() has 2 + 2 = 4
        // entries below, while house "1" has 2.
        user.com_inhabitants->find(12)->data["0"].customer =
            user.com_inhabitants->find(12)->data["1"].inhabitant;
        user.com_crm_users.emplace()[12]["5F"]["1"].iname = "王";
        user.Companies = {{9, "nine"}, {-1, ""}, {3, "three"}};
        user.Token.access_token = "token";
        user.Token.last_mod = DateTime::now();
        user.Token.expires_in = 60;
        user.COMID = 12;
        QVERIFY(user.Save());

        UserSetting back;
        QVERIFY(back.Load());
        QCOMPARE(JsonWriter::write(back.com_inhabitants), JsonWriter::write(user.com_inhabitants));
        QCOMPARE(back.Companies.keys(), user.Companies.keys());
        QCOMPARE(back.Token.last_mod, user.Token.last_mod);
        QCOMPARE(back.Token.token_State(), J_Token::valid);
        QCOMPARE(back.com_crm_users->value(12).value("5F").value("1").iname, "王");
        QVERIFY(!back.com_staff_names);
        const auto &house = back.com_inhabitants->find(12)->data["0"];
        QCOMPARE(house.all().size(), 4);
        // Equal addresses show that all() returns one stored list and doesn't build a new one for
        // each call.
        QCOMPARE(&house.all(), &house.all());
        QCOMPARE(back.com_inhabitants->find(12)->data["1"].all().size(), 2);
    }

    // A child process saves both files without pause until it is killed, after 1 ms in the first
    // round and 12.7 ms in the last, so that the kill hits different moments of a save. Each time
    // both files must load, with all 500 houses.
    void aKilledProcessLeavesWholeFiles()
    {
        Debug2::DebugEnabled = false;
        MainSetting main;
        UserSetting user;
        addResidents(user, 500);
        // Both files exist before the first fork, so even a child killed before its first save
        // leaves something to load.
        QVERIFY(main.Save() && user.Save());
        for (int round = 0; round < 40; ++round) {
            const pid_t child = fork();
            if (child == 0) {
                while (main.Save() && user.Save())
                    ++main.TextSize, ++user.COMID;
                // Reached only if a save fails; the parent then finds an exit instead of a signal
                // and the test fails. _exit() skips the cleanup that the child has inherited.
                _exit(1);
            }
            usleep(1000 + round * 300);
            kill(child, SIGKILL);
            int status;
            waitpid(child, &status, 0);
            QVERIFY(WIFSIGNALED(status));
            QVERIFY(MainSetting().Load());
            UserSetting back;
            QVERIFY(back.Load());
            QCOMPARE(back.com_inhabitants->find(12)->data.size(), 500);
        }
        Debug2::DebugEnabled = true;
    }

    void aFullDiskLeavesTheOldFile_data()
    {
        QTest::addColumn<int>("houses");
        QTest::newRow("while it is written") << 500;
        QTest::newRow("at its end") << 100; // about 6 KB, which Qt only writes when it flushes its buffer
    }

    void aFullDiskLeavesTheOldFile()
    {
        QFETCH(int, houses);
        UserSetting user;
        user.COMID = 7;
        QVERIFY(user.Save());
        addResidents(user, houses);
        user.COMID = 8;

        rlimit limit;
        getrlimit(RLIMIT_FSIZE, &limit);
        // A file size limit of 4096 bytes stands for the full disk. Only the soft limit is
        // lowered, since an unprivileged process couldn't raise the hard one again.
        const rlimit little = {4096, limit.rlim_max};
        // By default this signal ends the process; ignored, it lets the write fail with an error
        // that Save() can report.
        const auto handler = signal(SIGXFSZ, SIG_IGN);
        setrlimit(RLIMIT_FSIZE, &little);
        const bool isSaved = user.Save();
        setrlimit(RLIMIT_FSIZE, &limit);
        signal(SIGXFSZ, handler);

        // Checked only now that the limit and the handler are back, because a failed check returns
        // at once.
        QVERIFY(!isSaved);
        UserSetting back;
        QVERIFY(back.Load());
        // 7 comes from the first save; 8 would mean that the failed one had replaced the file.
        QCOMPARE(back.COMID, 7);
    }

    void onlyTheirOwnerReadsThem()
    {
        // A folder with the permissions that an earlier version of the app has set.
        const QString folder = m_folder.filePath("data");
        QVERIFY(QDir().mkpath(folder));
        // In Qt's flags, 0x7755 lets the group and others read and enter the folder, and the mask
        // 0x0077 below covers all their rights.
        QVERIFY(QFile::setPermissions(folder, QFile::Permissions(0x7755)));
        QVERIFY(PrivateFolder::open(folder));
        SettingFile::LocalDataPath = folder;
        QVERIFY(MainSetting().Save());
        const auto others = QFile::Permissions(0x0077);
        QVERIFY(!(QFile::permissions(folder) & others));
        QVERIFY(!(QFile::permissions(folder + "/set.json") & others));
    }

    void savingFailsWithoutTheFolder()
    {
        SettingFile::LocalDataPath = m_folder.filePath("missing");
        QVERIFY(!MainSetting().Save());
    }
};

QTEST_MAIN(tst_SettingFile)
#include "tst_SettingFile.moc"
