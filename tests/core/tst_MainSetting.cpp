/*
 * Checks which deployment files are accepted, which addresses and folders follow from them, and
 * how the temporary folder is emptied. The tests depend on their order: the last row of the first
 * one leaves a valid deployment behind, whose servers "a" and "b" the second expects, and the
 * second sets the data folder that the third clears.
 */
#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "platform/data/WholeFile.h"

#include <QtTest>

class tst_MainSetting : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;

private slots:
    void deploymentFiles_data()
    {
        QTest::addColumn<QByteArray>("content");
        QTest::addColumn<QString>("problem");
        QTest::newRow("half") << QByteArray("{\"portal\":\"http://") << "JSON";
        QTest::newRow("no portal") << QByteArray("{\"client_id\":\"a\"}") << "\"portal\" is missing";
        for (const char *portal : {"ftp://a/", "file:///a", "a.example/", "http:///a", "javascript:a"})
            QTest::newRow(portal) << QByteArray("{\"portal\":\"").append(portal).append("\"}")
                                  << "no http or https";
        QTest::newRow("wrong type") << QByteArray("{\"portal\":[]}") << "portal";
        QTest::newRow("short key") << QByteArray("{\"portal\":\"http://a/\",\"file_key\":\"a\"}")
                                   << "file_key";
        // Has to stay the last row, because addressesAndFolders() uses this deployment. The portal
        // has no final slash here, yet the addresses there contain one.
        QTest::newRow("whole") << QByteArray("{\"portal\":\"http://a\",\"file_server\":\"http://b/fs/\"}")
                               << QString();
    }
    void deploymentFiles()
    {
        QFETCH(QByteArray, content);
        QFETCH(QString, problem);
        const QString path = m_folder.filePath("deployment.json");
        // The file doesn't exist yet, and the message for that has to begin with its path too.
        QVERIFY(Deployment::Load(path).startsWith(path));
        QVERIFY(WholeFile::write(path, content));
        const QString found = Deployment::Load(path);
        // Comes before the checks, since a failed check leaves the function at once and the next
        // row must start without the file.
        QFile::remove(path);
        // A null text means success. Each text contains the null problem of the "whole" row, so
        // this line is what tells success from failure.
        QCOMPARE(found.isNull(), problem.isNull());
        QVERIFY2(found.contains(problem) && !found.contains('\n'), qPrintable(found));
        QVERIFY(found.isNull() || found.startsWith(path));
    }

    void addressesAndFolders()
    {
        QCOMPARE(MainSetting::Remote_Server_Yii_rsc(), "http://a/rsc/index.php?r=");
        QCOMPARE(MainSetting::Remote_Server_CompYii(), "http://a/clib/v2/");
        QCOMPARE(MainSetting::Remote_MapFilePath(), "http://b/fs/data");

        SettingFile::LocalDataPath = m_folder.path();
        OAuthController::homeType = OAuthController::RSC;
        OAuthController::UserSettingInstance().RSC_COMs = {{12, "A"}};
        QCOMPARE(MainSetting::LocalDataPath_Company(), m_folder.filePath("C12"));
        // Asking for the path has also created the folder.
        QVERIFY(QFileInfo(m_folder.filePath("C12")).isDir());
        QCOMPARE(MainSetting::LocalDataPath_Company_Meshes(), "12/Meshes");
    }

    void theTemporaryFolderIsEmptied()
    {
        const QString file = m_folder.filePath("temp/a");
        const QString kept = m_folder.filePath("kept");
        QVERIFY(QDir(m_folder.path()).mkpath("temp/inner/deep") && QDir(m_folder.path()).mkpath("kept"));
        QVERIFY(WholeFile::write(file, "a") && WholeFile::write(m_folder.filePath("temp/inner/b"), "b"));
        // The link leads to a folder outside of temp. Clearing must remove the link but not the
        // file behind it, which is checked below.
        QVERIFY(QFile::link(kept, m_folder.filePath("temp/link")) && WholeFile::write(kept + "/c", "c"));

        // This first call must leave the files alone. TempPath() is asked for in between, and the
        // second call then empties the folder but keeps the folder itself.
        MainSetting::ClearTempFolder();
        QVERIFY(QFile::exists(file));
        QCOMPARE(MainSetting::TempPath(), m_folder.filePath("temp"));
        MainSetting::ClearTempFolder();
        QVERIFY(QDir(MainSetting::TempPath()).exists() && QDir(MainSetting::TempPath()).isEmpty());
        QVERIFY(QFile::exists(kept + "/c"));
        // Neither call may raise an error. Qt reads an empty path as the current folder, so it
        // must not be taken for a folder to clear.
        MainSetting::ClearFolder("");
        MainSetting::ClearFolder(m_folder.filePath("missing"));
    }
};

QTEST_MAIN(tst_MainSetting)
#include "tst_MainSetting.moc"
