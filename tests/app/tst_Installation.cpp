/*
 * Installs the build into a temporary folder and starts the installed program from there, first
 * without a deployment file and then with that of a practice company. initTestCase() takes the
 * command from the desktop entry and prepares the environment that the started programs inherit,
 * so the other tests need it to have succeeded. Their order counts too: withoutDeployment() needs
 * a configuration folder without the file that withDeployment() writes.
 */
#include "RunningApp.h"
#include "platform/data/WholeFile.h"
#include "practice/PracticeCompany.h"

#include <QSettings>
#include <QtTest>

// Installs the app into an empty folder, and starts it as the menu of a desktop does.
class tst_Installation : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;
    const QString m_build = QCoreApplication::applicationDirPath() + "/..";
    QString m_command; // of the menu entry

    // Waits without a time limit, and also returns false if the program can't be started. Its
    // output is printed on failure alone. No shell is involved, so paths with spaces need no
    // quotes.
    static bool run(const QString &program, const QStringList &arguments)
    {
        QProcess process;
        process.start(program, arguments);
        const bool succeeds = process.waitForFinished(-1) && process.exitCode() == 0;
        if (!succeeds)
            qWarning().noquote() << process.readAllStandardOutput() << process.readAllStandardError();
        return succeeds;
    }

private slots:
    void initTestCase()
    {
        QVERIFY(run("cmake", {"--install", m_build, "--prefix", m_folder.path()}));
        const QString entry = m_folder.filePath("share/applications/caretaker.desktop");
        QVERIFY(run("desktop-file-validate", {entry}));
        QSettings values(entry, QSettings::IniFormat);
        values.beginGroup("Desktop Entry");
        // Exec has to be a bare file name: "caretaker" becomes bin/caretaker in the temporary
        // folder.
        m_command = m_folder.filePath("bin/" + values.value("Exec").toString());
        const QString icons = "share/icons/hicolor/scalable/apps/";
        QVERIFY(QFile::exists(m_folder.filePath(icons + values.value("Icon").toString() + ".svg")));

        const QString licences =
            WholeFile::read(m_folder.filePath("share/doc/caretaker/copyright")).value_or("");
        // The notice must fill a whole line. "[-0-9]+" accepts a single year as well as a range
        // such as 2011-2019.
        QVERIFY(licences.contains(QRegularExpression("\nCopyright [-0-9]+ The Bootstrap Authors\n")));
        QVERIFY(licences.contains("Qt Company"));

        QVERIFY(QDir(m_folder.path()).mkpath("etc/caretaker"));
        // Child processes inherit these values. The two variables removed below would take
        // precedence over the folders in HOME, and lead the app to the data of whoever runs the
        // test.
        qputenv("HOME", m_folder.filePath("home").toUtf8());
        qputenv("XDG_CONFIG_DIRS", m_folder.filePath("etc").toUtf8());
        for (const char *place : {"XDG_CONFIG_HOME", "XDG_DATA_HOME"})
            qunsetenv(place);
    }

    // Packages of earlier commits had the version 1.0.0, and apt doesn't replace a package by one with the
    // same.
    void aPackageUpdatesEarlierOnes()
    {
        if (!run("git", {"-C", m_build, "log", "-1"}))
            QSKIP("The version depends on the commit, and this folder has no history.");
        QVERIFY(run("cpack", {"--config", m_build + "/CPackConfig.cmake", "-B", m_folder.path()}));
        // With "sh -c", the argument after the script becomes $0, here the path of the package.
        // The comparison is strict: 1.0.1 passes, 1.0.0 doesn't.
        QVERIFY(run("sh", {"-c", "dpkg --compare-versions $(dpkg-deb -f $0 Version) gt 1.0.0",
                           m_folder.filePath("caretaker.deb")}));
    }

    void withoutDeployment()
    {
        const QString signIn = m_folder.filePath("home/.local/share/caretaker/user.save");
        QVERIFY(QDir().mkpath(QFileInfo(signIn).path()) && WholeFile::write(signIn, "encrypted"));
        RunningApp app;
        app.launch(m_command);
        QVERIFY(app.shows("尚未設定"));
        const QString expected = m_folder.filePath("etc/caretaker/deployment.json");
        QVERIFY(!app.texts("Dialog").filter("系統管理者").filter(expected).isEmpty());
        app.shot("no-deployment");
        QVERIFY(app.endWith("確定"));
        // The key of this file is in the deployment.
        QCOMPARE(WholeFile::read(signIn), "encrypted");
    }

    void withDeployment()
    {
        RunningApp before;
        before.launch(m_command);
        QVERIFY(before.shows("尚未設定"));
        PracticeCompany company;
        QFile file(m_folder.filePath("etc/caretaker/deployment.json"));
        QVERIFY(file.open(QFile::WriteOnly) && file.write(company.deployment()) > 0);
        // Writes the buffered text to the disk before the app reads it.
        file.close();
        RunningApp app;
        app.launch(m_command);
        QVERIFY(app.isIn("Login"));
        app.swipeUp();
        QVERIFY(app.asksForPassword());
    }

    void withoutDataFolder()
    {
        RunningApp app;
        // No folder can be created below a file, not even by root, whom missing permissions
        // wouldn't stop.
        const QString folder = m_folder.filePath("bin/caretaker/data"); // below a file
        app.launch(m_command, {"--data", folder});
        QVERIFY(app.shows("無法儲存資料"));
        QVERIFY(!app.texts("Dialog").filter(folder).isEmpty());
        app.shot("no-folder");
    }
};

QTEST_MAIN(tst_Installation)
#include "tst_Installation.moc"
