/*
 * Runs an upload and a download against a practice web server held by the test object and compares
 * the requests that arrive with the expected ones. The server's handler answers each POST with
 * "done" and appends one line of text per request to a shared list. The tests start the tasks
 * through TaskHost, wait for their end and then read that list. After each test the faults and the
 * list are reset, so a test counts only its own requests.
 */
#include "planned/core/FileUploader.h"

#include "core/settings/Deployment.h"
#include "core/settings/SettingFile.h"
#include "core/tools/TaskHost.h"
#include "planned/core/TexDownloader.h"
#include "platform/data/WholeFile.h"
#include "practice/SentForm.h"
#include "practice/WebServer.h"

#include <QTemporaryDir>
#include <QtTest>

using namespace Tovrin;

class tst_FileUploader : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        SettingFile::LocalDataPath = m_folder.path();
        m_server.Post("/.*", [this](const auto &request, auto &response, const auto &content) {
            QString line = QString::fromStdString(request.path);
            // The value of Client is left out of the line, so the expected texts hold whatever is
            // sent there, while the presence and position of the field are still checked.
            for (const SentForm::Field &field : SentForm::read(request, content).fields)
                line += QString::fromStdString(' ' + field.name + '=' +
                                               (field.name == "Client" ? "" : field.value));
            const std::lock_guard lock(m_lock);
            m_seen << line;
            response.set_content("done", "text/plain");
        });
        m_server.open();
    }

    void cleanup()
    {
        m_server.behave();
        m_seen.clear();
    }

    void uploadNeedsBothResponses_data()
    {
        QTest::addColumn<QString>("refused");
        QTest::addColumn<int>("sent");
        // The word occurs in neither address, so the fault that is set up for it hits no request.
        QTest::newRow("none") << "nothing" << 2;
        // The refused upload must keep the second request from going out, so one line is expected.
        QTest::newRow("upload") << "upload.php" << 1;
        // Both requests go out, but the refusal of the second one alone must make the whole upload
        // fail.
        QTest::newRow("filing") << "move_msg.php" << 2;
    }

    void uploadNeedsBothResponses()
    {
        QFETCH(QString, refused);
        QFETCH(int, sent);
        const QString photo = m_folder.filePath("p.png");
        QVERIFY(WholeFile::write(photo, "photo"));
        m_server.misbehave({.path = refused.toStdString(), .status = 500});
        FileUploader uploader(photo, 7);
        uploader.URL = m_server.address() + "upload.php";
        uploader.URL2 = m_server.address() + "move_msg.php";
        run(uploader.Request());
        QCOMPARE(uploader.Success, refused == "nothing");
        const QStringList all{"/upload.php file=photo Client= name=p.png",
                              "/move_msg.php Client= name=p.png target=7 ext_type="};
        // Also checks the order: with sent = 1 only the upload may have arrived, with 2 the upload
        // and then the filing.
        QCOMPARE(m_seen, all.first(sent));
    }

    void nothingIsSentWithoutTheFile()
    {
        FileUploader uploader(m_folder.filePath("gone.png"), 7);
        uploader.URL = m_server.address() + "upload.php";
        run(uploader.Request());
        QVERIFY(!uploader.Success && m_seen.isEmpty());
    }

    void bytesFromTheComponentLibrary()
    {
        const QString deployment = m_folder.filePath("deployment.json");
        QVERIFY(WholeFile::write(deployment, "{\"portal\":\"" + m_server.address().toUtf8() + "\"}"));
        QVERIFY(Deployment::Load(deployment).isNull());
        TexDownloader downloader("texture");
        run(downloader.Request());
        QCOMPARE(downloader.DataOut, "done");
        QCOMPARE(downloader.Errcode, 0);
        // value(0) gives an empty text if no request arrived, so the check fails without reading
        // past the end of the list.
        QVERIFY(m_seen.value(0).startsWith("/clib/v2/texture"));

        m_server.misbehave({.path = "texture", .status = 500});
        TexDownloader refused("texture");
        run(refused.Request());
        QVERIFY(refused.DataOut.isEmpty() && refused.Errcode != 0);
    }

private:
    static void run(Task task)
    {
        const TaskHandle handle = TaskHost::Instance()->start(std::move(task));
        // Waits with the event loop running, so the task can go on meanwhile.
        QTRY_VERIFY(!handle.running());
    }

    QTemporaryDir m_folder;
    std::mutex m_lock;
    QStringList m_seen;
    WebServer m_server; // destroyed before the members that its handlers use
};

QTEST_MAIN(tst_FileUploader)
#include "tst_FileUploader.moc"
