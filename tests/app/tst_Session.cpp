/*
 * Runs the app under openbox on its own display and works the window with xdotool, to check what
 * the app saves, asks and shows when its window is hidden, closed or replaced. The tests run in
 * the order of their declaration and share one practice server and one RunningApp. The first four
 * use the process that initTestCase starts, and the fourth ends it. Each later test that needs a
 * running app starts it anew, except the one that ends the session, which takes over the minimised
 * app from the test before it.
 */
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"

namespace {

// The window isn't moved. Alt+F4 closes it, and Alt+F5 while it is minimised, like a taskbar.
const char *settings = R"(<openbox_config xmlns='http://openbox.org/3.4/rc'>
<keyboard>
<keybind key='A-F4'><action name='Close'/></keybind>
<keybind key='A-F5'><action name='Iconify'/><action name='Close'/></keybind>
</keyboard>
<applications><application class='*'>
<decor>no</decor><position force='yes'><x>0</x><y>0</y></position>
</application></applications>
</openbox_config>)";

} // namespace

// The app on a desktop, whose window manager hides and closes the window.
class tst_Session : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QFile file(m_folder.filePath("settings"));
        QVERIFY(file.open(QFile::WriteOnly) && file.write(settings) > 0);
        // Flushes the text to the disk, so that openbox finds the whole file when it reads it.
        file.close();
        // With the environment of the app, openbox manages the display on which the app appears.
        m_manager.setProcessEnvironment(m_app.environment());
        m_manager.start("openbox", {"--config-file", file.fileName()});
        QVERIFY(m_manager.waitForStarted());
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
        // Searches without waiting, so the app must already have entered and be visible.
        m_window = use({"search", "--onlyvisible", "--class", "caretaker"});
        QVERIFY(!m_window.isEmpty());
    }

    void cleanupTestCase()
    {
        m_app.quit();
        m_manager.terminate();
        // A QProcess that is destroyed while its program still runs kills it, so the end is
        // awaited here.
        m_manager.waitForFinished();
    }

    // Tried repeatedly, because the window must be hidden for a second, and the app may still be busy.
    void savesSettingsWhenHiddenAndFetchesMessagesWhenShown()
    {
        const QString file = m_app.folder() + "/user.save";
        const auto returns = [&] {
            // Each attempt removes the file and the recorded requests first, so that what is found
            // afterwards comes from this attempt.
            QFile::remove(file);
            m_company.forget();
            use({"windowminimize", m_window});
            QTest::qWait(2000);
            // Noted before the window returns, because a file written only when the window is
            // shown again mustn't count.
            const bool isSaved = QFile::exists(file);
            use({"windowactivate", m_window});
            QTest::qWait(1000);
            return isSaved && !m_company.paths().filter("/messages").isEmpty();
        };
        QVERIFY(QTest::qWaitFor(returns, RunningApp::patience));
    }

    void aSecondStartShowsTheOpenWindow()
    {
        const auto isInFront = [this] { return use({"getactivewindow"}) == m_window; };
        use({"windowminimize", m_window});
        // Without this wait, the last check could pass although the second start did nothing.
        QTRY_VERIFY(!isInFront());
        QProcess again;
        again.setProcessEnvironment(m_app.environment());
        again.start(m_app.program(), m_app.options());
        // The second process must end by itself and without an error, while the first one keeps
        // its window.
        QVERIFY(again.waitForFinished(RunningApp::patience));
        QCOMPARE(again.exitCode(), 0);
        QTRY_VERIFY(isInFront());
    }

    void savesASettingWhenItChanges()
    {
        QVERIFY(m_app.choose("較大"));
        // Opens the file anew at each attempt. A file that is missing or incomplete just counts as
        // not saved yet.
        const auto isSaved = [this] {
            QFile file(m_app.folder() + "/set.json");
            return file.open(QFile::ReadOnly) && file.readAll().contains("\"TextSize\":120");
        };
        QVERIFY(QTest::qWaitFor(isSaved, RunningApp::patience));
    }

    void asksBeforeItClosesWithInput()
    {
        const QString question = "放棄已填寫的內容？";
        const QStringList close{"key", "alt+F4"};
        Pages pages(m_app);
        QVERIFY(m_app.tap("新提報") && pages.tap("修繕標題"));
        QVERIFY(!m_app.ask({{"do", "type"}, {"text", "漏水"}, {"compose", true}}).isEmpty());
        use(close);
        QVERIFY(pages.answer(question, "取消"));
        // The window is minimised when the request to close arrives, so the app has to bring it
        // back to the front for its question.
        use({"key", "alt+F5"});
        QVERIFY(m_app.shows(question));
        QTRY_COMPARE(use({"getactivewindow"}), m_window);
        QVERIFY(pages.answer(question, "取消"));
        use(close);
        m_app.mayEnd();
        QVERIFY(pages.answer(question, "確定") && m_app.ends());
    }

    void movementsRestWhileTheWindowIsMinimised()
    {
        m_app.start(m_company.deployment()); // the clock of the sign-in page moves
        // The app has a new window since the last test closed it, so m_window is out of date and
        // the window is searched again. With --sync, xdotool waits until it exists.
        use({"search", "--sync", "--onlyvisible", "--class", "caretaker", "windowminimize"});
        // Two equal counts a second apart mean that nothing was drawn in between. The first
        // attempts may still see the last movements.
        const auto rests = [this] {
            const QJsonValue before = m_app.ask({{"do", "stats"}})["frames"];
            QTest::qWait(1000);
            return m_app.ask({{"do", "stats"}})["frames"] == before;
        };
        QVERIFY(QTest::qWaitFor(rests, RunningApp::patience));
    }

    void endsWithoutAQuestionAtTheEndOfTheSession() { QVERIFY(m_app.terminate()); }

    // As in a cellar, where name servers can't be reached.
    void endsWhileItLooksUpTheServer()
    {
        const QString libraries = QCoreApplication::applicationDirPath() + "/lib%1.so";
        const QString before = m_app.environment().value("LD_PRELOAD");
        // Appended after a space, which separates the entries of LD_PRELOAD, so that the libraries
        // preloaded so far stay in use.
        m_app.set("LD_PRELOAD", before + ' ' + libraries.arg("silent-names"));
        m_app.start(m_company.deployment().replace("127.0.0.1", "silent.test"));
        m_app.set("LD_PRELOAD", before); // for the next start
        m_app.swipeUp();
        // Waits until the look-up is under way, so that the request to end arrives in the middle
        // of it.
        QTRY_VERIFY(m_app.output().contains("silent.test is looked up"));
        QVERIFY(m_app.terminate());
    }

    void aStartOnAnotherScreenReplacesTheApp()
    {
        const QString question = "Caretaker已在其他螢幕開啟";
        QFile settings(m_app.folder() + "/set.json");
        m_app.start(m_company.deployment());
        // Removed while the app runs. That the file exists at the end shows that it was written
        // again during the replacement.
        QVERIFY(settings.remove());
        RunningApp next; // has a display of its own
        next.launch(m_app.program(), m_app.options());
        QVERIFY(next.shows(question));
        next.shot("elsewhere");
        // After a refusal, the new start gives up and the first app goes on.
        QVERIFY(next.endWith("取消") && m_app.runs());

        next.launch(m_app.program(), m_app.options());
        QVERIFY(next.shows(question));
        m_app.mayEnd();
        next.restart("確定");
        QVERIFY(next.isIn("Login"));
        QVERIFY(m_app.ends() && settings.exists());
    }

    void aStartWaitsForAnAppThatEnds()
    {
        m_app.start(m_company.deployment());
        m_app.freeze();
        // The frozen app vanishes while the next one is starting, which must reach the sign-in
        // page without an answer to any question.
        m_app.killAfter(2);
        RunningApp next;
        next.launch(m_app.program(), m_app.options());
        QVERIFY(next.isIn("Login"));
        m_app.kill();
    }

    void aStartReplacesAnAppThatHangs()
    {
        m_app.start(m_company.deployment());
        m_app.freeze();
        RunningApp next;
        next.launch(m_app.program(), m_app.options());
        // Here nothing else ends the frozen app, so the new start has to ask before it replaces
        // it.
        QVERIFY(next.shows("Caretaker沒有回應"));
        next.shot("hangs");
        next.restart("確定");
        QVERIFY(next.isIn("Login"));
        QVERIFY(!m_app.runs());
        m_app.kill();
    }

private:
    // Waits for the end of the tool, so that actions follow each other in order. The output is
    // trimmed because window ids are compared as text.
    QString use(const QStringList &action) const // returns the output of xdotool
    {
        QProcess tool;
        tool.setProcessEnvironment(m_app.environment());
        tool.start("xdotool", action);
        tool.waitForFinished(RunningApp::patience);
        return tool.readAll().trimmed();
    }

    QTemporaryDir m_folder;
    PracticeCompany m_company;
    RunningApp m_app;
    QProcess m_manager;
    QString m_window;
};

QTEST_MAIN(tst_Session)
#include "tst_Session.moc"
