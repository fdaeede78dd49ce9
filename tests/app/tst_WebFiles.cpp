/*
 * Clicks links and sends a form in a web page of the running app, while a practice company cuts
 * off or delays its answers and a line limits the speed. initTestCase stores a report with its
 * request, signs in and opens the page; the slots then share this app and rely on the page being
 * open. A test that makes the company misbehave also ends that. The slow upload comes last, as it
 * leaves the line slow and replaces the page.
 */
#include "Line.h"
#include "Outside.h"
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"

// Attachments of web pages are opened in other programs, while the line may break off.
class tst_WebFiles : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        {
            const auto pause = m_company.pause();
            ServerTables &tables = m_company.tables();
            DB_Rsc_Post report;
            report.comid = 27;
            report.company_id = 3;
            report.threadid = "5f0c27a9d1e83";
            report.f_title = "電梯異音";
            report.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
            report.c_date = tables.now();
            DB_Rsc_Validate request;
            request.rsc_id = tables.add(report).id;
            request.belong = "41";
            request.assigned_company_id = 41;
            request.v_count = 1;
            request.c_date = tables.now();
            tables.add(request);
        }
        QVERIFY(m_app.enter(m_line.through(m_company.deployment()), "lin.shufen"));
        QVERIFY(m_pages.tap("電梯異音") && m_pages.tap("流程") && m_pages.tap("施工驗收"));
        openPage();
    }

    void aDownloadBreaksOff()
    {
        // The typed text would be lost if a failed download replaced or reloaded the page.
        m_app.web("document.querySelector('textarea').value = '仍有滲漏'");
        m_company.misbehave({.path = "document", .cutAfter = 100});
        // The first target asks for a new window, the second for the page's own place. Both have
        // to fail alike.
        for (const QString target : {"_blank", "_self"}) {
            click("a[href*=document]", "target = '" + target + '\'');
            QVERIFY(m_app.shows("伺服器沒有回應"));
            QTRY_VERIFY(!m_app.node("WebView/Safe/Spinner")["visible"].toBool());
            QCOMPARE(m_app.web("document.querySelector('textarea').value"), "仍有滲漏");
            // Otherwise the message of the first round could satisfy the check of the second.
            QTRY_VERIFY(m_app.texts("Notification").isEmpty());
        }
        m_company.behave();
    }

    // The engine goes on with the download of a page that was closed.
    void anotherPageIsOpenMeanwhile()
    {
        // The delay leaves time to close the page and open it again before the file arrives.
        m_company.misbehave({.path = "document", .late = 5});
        click("a[href*=document]", "download = ''");
        QVERIFY(m_app.tap("Close") && m_app.isGone("WebView"));
        openPage();
        QTRY_VERIFY_WITH_TIMEOUT(m_outside.opened().endsWith(".pdf"), RunningApp::patience);
        m_company.behave();
        QTRY_VERIFY(!m_app.node("WebView/Safe/Spinner")["visible"].toBool());
    }

    // Its name would be that of the script.
    void aScriptSendsADocument()
    {
        // Both rounds request the same file, so the second one gets a number in its name, with the
        // space encoded as in a URL.
        for (const QString name : {"index.php.pdf", "index.php%20(1).pdf"}) {
            click("a[href*=invoice]", "target = '_blank'");
            QTRY_VERIFY_WITH_TIMEOUT(m_outside.opened().endsWith('/' + name), RunningApp::patience);
        }
    }

    void photosAreSentForALongTime()
    {
        constexpr int bytesPerSecond = 400'000, seconds = 10; // a silent server is reported after seven
        m_line.bytesPerSecond = bytesPerSecond;
        // Scripts can't construct a file list, so a DataTransfer supplies it. Without the
        // multipart encoding, the form would send only the name of the file. Its 4,000,000 bytes
        // take ten seconds.
        m_app.web("const photo = new File([new Uint8Array(" + QString::number(bytesPerSecond * seconds) +
                  ")], 'photo.jpg'), files = new DataTransfer(), form = document.forms[0];"
                  "files.items.add(photo);"
                  "form.enctype = 'multipart/form-data';"
                  "form.insertAdjacentHTML('beforeend', '<input type=file name=photo>');"
                  "form.lastChild.files = files.files;"
                  "form.querySelector('button').click()");
        QVERIFY(!m_app.shows("伺服器沒有回應", seconds));
        const auto isAnswered = [this] {
            return m_app.web("document.body.innerText").toString().contains("驗收時間");
        };
        QVERIFY(QTest::qWaitFor(isAnswered, RunningApp::patience));
    }

    void cleanupTestCase() { QVERIFY(m_app.quit()); }

private:
    void openPage()
    {
        const auto isOpen = [this] { return m_app.web("!!document.querySelector('textarea')").toBool(); };
        QVERIFY(m_pages.tap("執行驗收") && QTest::qWaitFor(isOpen, RunningApp::patience));
    }
    // Changes the link first, as other platforms have it.
    void click(const QString &link, const QString &change)
    {
        // With the change "download = ''", the script runs link.download = '' and then
        // link.click().
        m_app.web("(link => { link." + change + "; link.click() })(document.querySelector('" + link + "'))");
    }

    // The line needs the company's address and the pages need the app, so the order of these
    // members matters.
    PracticeCompany m_company;
    Line m_line{m_company.address()};
    Outside m_outside;
    RunningApp m_app;
    Pages m_pages{m_app};
};

QTEST_GUILESS_MAIN(tst_WebFiles)
#include "tst_WebFiles.moc"
