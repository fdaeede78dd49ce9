/*
 * Drives the web view of the running app with taps and X11 keys, under a window manager and with
 * Fcitx as input method, and reads the outcome from the page by script. The slots share one app,
 * and most of them replace the body of the loaded page with the elements they need. Typing goes
 * through composes(), which relies on tap() to place the cursor. The order counts at the end: the
 * photo test reloads the page, and the test of the questions quits the app.
 */
#include "Fcitx.h"
#include "RunningApp.h"
#include "TestBus.h"
#include "practice/PracticeCompany.h"

#include <QImage>
#include <QJsonArray>
#include <QtTest>

// Chinese is typed into web pages with a real input method.
class tst_WebInput : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // With the app's environment, the window manager runs on the same display. It executes the
        // startup command once it is up, so the first output tells that windows are managed from
        // now on.
        m_manager.setProcessEnvironment(m_app.environment());
        m_manager.start("openbox", {"--startup", "echo ready"});
        QVERIFY(m_manager.waitForReadyRead());
        // This process gets the display of the app before the input method is created. That is why
        // m_fcitx is optional and isn't constructed along with the other members.
        qputenv("DISPLAY", m_app.environment().value("DISPLAY").toUtf8());
        m_fcitx.emplace();
        // The settings must precede the start, as a running program doesn't see later changes of
        // its environment.
        m_app.set("QT_IM_MODULE", "fcitx");
        m_app.set("QT_QUICK_CONTROLS_STYLE", "org.example.missing"); // as on some desktops
        m_app.set("HOME", m_home.path());
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
    }

    // Each row is one way to leave a field while a word is still being composed in it.
    void insertsAWordOnce_data()
    {
        QTest::addColumn<std::function<void()>>("leave");
        // The parameter turns each lambda into the type of the column. A bare lambda has a type of
        // its own, which the table would reject.
        const auto row = [](const char *name, const std::function<void()> &leave) {
            QTest::newRow(name) << leave;
        };
        row("another field", [this] { tap("#other"); });
        // A heading can't take the focus, so the field loses it without another one gaining it.
        row("no field", [this] { tap("h1"); });
        // The word is composed at the end of the text, while this tap puts the cursor near its
        // start.
        row("another place in the text", [this] { tap("#field", 0.05); });
        row("the keyboard's button", [this] {
            m_app.ask({{"do", "keyboard"}, {"height", 900}});
            m_app.ask({{"do", "keyboard"}, {"height", 0}});
        });
        row("another program", [this] {
            // The window is looked up first, because a search for visible windows wouldn't find it
            // once it is minimized.
            const QString window = m_app.xdotool({"search", "--onlyvisible", "--name", "^Caretaker$"});
            {
                // The other field exists until the end of this block, so it is gone before the app
                // is activated again.
                const Fcitx::OtherField other;
                // The listener for compositionend sets this flag. Before the first such event it
                // is undefined, which doesn't equal false.
                QTRY_COMPARE(m_app.web("field.composes"), false);
                m_app.xdotool({"windowminimize", window});
                QTRY_COMPARE(m_app.web("document.hasFocus()"), false);
            }
            m_app.xdotool({"windowactivate", "--sync", window});
        });
    }
    void insertsAWordOnce()
    {
        QFETCH(std::function<void()>, leave);
        // Browsers offer elements with an id as global variables, so the scripts can simply write
        // field and other.
        m_app.web("document.body.innerHTML = '<h1>驗收</h1><input id=field><input id=other>';"
                  "field.addEventListener('compositionend', () => field.composes = false)");
        QVERIFY(composes("field", "頂樓"));
        leave();
        tap("#other");
        // The word belongs to the field that was left and must not move along to the next one.
        QCOMPARE(m_app.web("other.value"), "");
        QVERIFY(composes("other"));
        tap("h1");
        // A word that is inserted both by the input method and on leaving would appear here as
        // 漏水漏水.
        QCOMPARE(m_app.web("other.value"), "漏水");
        QCOMPARE(m_app.web("field.value"), "頂樓漏水");
    }

    void digitsAreNotComposed()
    {
        for (const char *kind : {"type=tel", "type=number", "type=email", "inputmode=numeric"}) {
            m_app.web(QString("document.body.innerHTML = '<h1>驗收</h1><input id=field %1><input id=other>'")
                          .arg(kind));
            // Composing a word elsewhere first proves that the input method is active. Otherwise
            // plain digits in the field would prove nothing.
            QVERIFY(composes("other"));
            tap("#field");
            m_app.xdotool({"type", "--delay", "30", "123"});
            QTRY_COMPARE(m_app.web("field.value"), "123");
        }
    }

    void listsOfferWhatCanBeSelected()
    {
        // Four entries remain: hidden and disabled options drop out, as do the options of a
        // disabled or undisplayed group. The group's label tells the two entries 1樓 apart. A label
        // replaces the text of an option, but an empty one doesn't. The input event sets told to
        // the value and the change event appends it, so both events, once each and in this order,
        // give the value twice.
        const QString list = R"(<select id=field oninput="told = value" onchange="told += value">
            <option disabled selected hidden>請選擇</option>
            <optgroup label=甲棟>
                <option value=1>1樓</option>
                <option hidden>2樓</option>
                <option style="visibility: hidden">3樓</option>
                <option disabled>4樓</option>
            </optgroup>
            <optgroup label=乙棟><option value=2>1樓</option></optgroup>
            <optgroup label=丙棟 disabled><option>1樓</option></optgroup>
            <optgroup label=丁棟 style="display: none"><option>1樓</option></optgroup>
            <option value=3 label=其他>4</option>
            <option value=4 label>全部</option>
        </select>)";
        // The entries are compared as sets, so their order isn't checked.
        const auto offers = [this](const QStringList &entries) {
            tap("#field");
            return QTest::qWaitFor([&] { return offered() == QSet(entries.begin(), entries.end()); },
                                   RunningApp::patience);
        };
        const QStringList entries{"甲棟 / 1樓", "乙棟 / 1樓", "其他", "全部"};
        m_app.web("told = ''; document.body.innerHTML = `" + list + '`');
        m_app.web("console.info('list: [[\"5樓\"],0]')"); // messages of the page itself mean nothing
        QVERIFY(offers(entries) && m_app.tap("確定") && m_app.isGone("Picker"));
        QCOMPARE(m_app.web("told"), ""); // the user hasn't selected anything
        QVERIFY(offers(entries) && m_app.tap("乙棟 / 1樓") && m_app.tap("確定") && m_app.isGone("Picker"));
        // Value 2 gives "2" on input and "22" on change. A missing or repeated event would give
        // another text.
        QTRY_COMPARE(m_app.web("told"), "22");

        // A single entry. A script adds another one before it.
        m_app.web("field.innerHTML = '<option value=5>甲棟'; field.selectedIndex = -1");
        QVERIFY(offers({"甲棟"}) && m_app.tap("甲棟"));
        // The chosen option moves from index 0 to 1. A choice remembered by its index would now
        // select value 6 and give "66".
        m_app.web("field.innerHTML = '<option value=6>乙棟' + field.innerHTML");
        QVERIFY(m_app.tap("確定") && m_app.isGone("Picker"));
        QTRY_COMPARE(m_app.web("told"), "55");
    }

    // The page may still have the focus, and Tab would return it.
    void keysStayOutOfACoveredPage()
    {
        // The handlers belong to the window, so they note a key wherever the focus is within the
        // page.
        m_app.web(
            "document.body.innerHTML = '<select id=field><option>1樓<option>2樓</select><input id=other>';"
            "keys = ''; onkeydown = onkeyup = event => keys += event.key");
        tap("#field");
        QVERIFY(QTest::qWaitFor([this] { return !offered().isEmpty(); }, RunningApp::patience));
        m_app.xdotool({"key", "Return"});
        // The script moves the focus within the page while the picker covers it. The keys sent
        // next must still not arrive there.
        m_app.web("other.focus()");
        QVERIFY(m_app.tap("2樓")); // ends the input
        m_app.xdotool({"key", "Tab", "Tab", "Return", "XF86Back"});
        QVERIFY(m_app.isGone("Picker"));
        m_app.xdotool({"key", "Tab"});
        // If the first Return had reached the page, the text would start with "EnterEnter".
        QTRY_COMPARE(m_app.web("keys"), "TabTab"); // pressed and released
    }

    void tapsSelectSeveralEntries()
    {
        m_app.web("document.body.innerHTML = '<select id=field multiple><option id=first>1樓<option "
                  "id=second>2樓<option id=third disabled>3樓</select>'");
        const auto selected = [this] {
            return m_app.web("[...field.selectedOptions].map(o => o.id).join()");
        };
        // With a mouse, a plain click would select one entry and drop the others. Here each tap
        // toggles its own entry, and the disabled third one stays out.
        for (const char *entry : {"#first", "#second", "#third"})
            tap(entry);
        QTRY_COMPARE(selected(), "first,second");
        tap("#first");
        QTRY_COMPARE(selected(), "second");
    }

    void photosAreThoseOnTheDevice()
    {
        const QDir photos(m_home.filePath("Pictures"));
        QVERIFY(photos.mkpath("."));
        QImage photo(40, 30, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        QVERIFY(photo.save(photos.filePath("pump.jpg")) && photo.save(photos.filePath("roof.jpg")));
        m_app.web("document.body.innerHTML = '<input id=field type=file accept=image/* multiple>'");
        tap("#field", 0.5, {{"again", 0.05}}); // twice, although one tap is enough
        // The tap is repeated until it is accepted, as the photo may not be in the list yet.
        const auto selects = [this](const QString &photo) {
            const QString path = "PhotoLibrary/Body/Safe/Room/Below/List/Viewport/Box/" + photo;
            const auto taps = [&] { return m_app.ask({{"do", "tap"}, {"path", path}})["accepted"].toBool(); };
            return QTest::qWaitFor(taps, RunningApp::patience);
        };
        QVERIFY(selects("roof.jpg") && selects("pump.jpg") && m_app.tap("完成 (2)"));
        // The files come in the order of the taps. Sorted by name, pump.jpg would be first.
        QTRY_COMPARE(m_app.web("[...field.files].map(file => file.name).join()"), "roof.jpg,pump.jpg");

        // They stay if the user cancels.
        m_app.web("changes = 0; field.onchange = field.oninput = () => ++changes");
        // Used as a condition to wait for, this taps the field anew at each attempt until the
        // library is there.
        const auto opens = [this] {
            tap("#field");
            return !m_app.node("PhotoLibrary").isEmpty();
        };
        QVERIFY(QTest::qWaitFor(opens, RunningApp::patience));
        m_app.xdotool({"key", "XF86Back"});
        QVERIFY(m_app.isGone("PhotoLibrary"));
        // An event that comes late needs time to be counted, since the comparison below doesn't
        // wait.
        QTest::qWait(500);
        QCOMPARE(m_app.web("[field.files.length, changes]"), QJsonArray({2, 0}));
        // Once the user has replaced them, a button of the page removes the new one.
        QVERIFY(QTest::qWaitFor(opens, RunningApp::patience) && selects("roof.jpg") && m_app.tap("完成 (1)"));
        QTRY_COMPARE(m_app.web("field.files.length"), 1);
        QVERIFY(m_app.isGone("PhotoLibrary"));
        // Setting the value by script triggers no event, so the page sends one itself. The removed
        // photo must not come back.
        m_app.web("field.value = ''; field.dispatchEvent(new Event('change'))");
        QCOMPARE(m_app.web("field.files.length"), 0);

        // For documents, the dialog of Qt opens.
        m_app.web("field.accept = ''");
        tap("#field");
        // The dialog is a window of its own, so the page has lost the focus once it is open.
        QTRY_VERIFY_WITH_TIMEOUT(!m_app.web("document.hasFocus()").toBool(), RunningApp::patience);
        m_app.xdotool({"key", "Escape"});
        m_app.web("field.accept = 'image/*'");

        // The library closes with the page that has opened it.
        QVERIFY(QTest::qWaitFor(opens, RunningApp::patience));
        m_app.web("location.reload()");
        QVERIFY(m_app.isGone("PhotoLibrary") && m_app.asksForPassword());
    }

    // On a phone, the engine's dialogs only have room for the first letters.
    void questionsAreThoseOfTheApp()
    {
        const QString text = "指派後將立即通知廠商，確定要指派給永安水電工程嗎？";
        const auto ask = [&](const QString &function) {
            // These functions block the script until they are answered. The timer lets web()
            // return first, and the answer is stored only when the dialog closes. The '5' is the
            // default of prompt, while the others ignore it.
            m_app.web("setTimeout(() => window.answer = " + function + "('" + text + "', '5'))");
            return m_app.shows(text);
        };
        QVERIFY(ask("confirm") && m_app.tap("確定"));
        QTRY_COMPARE(m_app.web("answer"), true);
        QVERIFY(ask("confirm") && m_app.tap("取消"));
        QTRY_COMPARE(m_app.web("answer"), false);
        QVERIFY(ask("prompt") && m_app.tap("確定"));
        QTRY_COMPARE(m_app.web("answer"), "5");
        QVERIFY(ask("alert"));
        // The key may only close the dialog, not the page below it.
        m_app.xdotool({"key", "XF86Back"});
        QVERIFY(m_app.isGone("Dialog"));
        QVERIFY(!m_app.node("WebView").isEmpty());
        QVERIFY(ask("confirm") && m_app.tap("確定")); // the page goes on

        // The page is closed while it waits.
        QVERIFY(ask("confirm"));
        QVERIFY(m_app.quit());
    }

    void cleanupTestCase()
    {
        QVERIFY(m_app.quit());
        m_manager.terminate();
        m_manager.waitForFinished();
    }

private:
    // Types a word that the input method is then still composing.
    bool composes(const QString &field, const QString &before = {})
    {
        const auto composes = [&] {
            tap("h1"); // ends the word of the last attempt
            m_app.web(field + ".value = '" + before + '\'');
            tap('#' + field, 0.95);
            m_app.xdotool({"type", "--delay", "30", Fcitx::letters});
            return QTest::qWaitFor([&] { return m_app.web(field + ".value") == before + "漏水"; },
                                   1000 * slowness);
        };
        return QTest::qWaitFor(composes, RunningApp::patience);
    }

    // Converts a place in the element from the page's CSS pixels into the app's coordinates. An
    // element at 10 with a width of 100 is hit at 10 + 100 * 0.5 = 60, which is 60 * 3 = 180 from
    // the left edge of the page. The request may bring further entries, such as a second tap.
    void tap(const QString &selector, double x = 0.5, QJsonObject request = {})
    {
        constexpr int pause = 500; // ms; nobody types sooner, and the input method must know the field
        const QJsonValue css = m_app.web("(r => [r.x, r.y, r.width, r.height])(document.querySelector('" +
                                         selector + "').getBoundingClientRect())");
        const QJsonValue page = m_app.node("WebView/Safe/Page")["rect"];
        constexpr double point = 3;
        const QJsonArray at{page[0].toDouble() + (css[0].toDouble() + css[2].toDouble() * x) * point,
                            page[1].toDouble() + (css[1].toDouble() + css[3].toDouble() / 2) * point};
        request["do"] = "tap";
        request["at"] = at;
        QVERIFY(!m_app.ask(request).isEmpty());
        QTest::qWait(pause * slowness);
    }

    QSet<QString> offered() // by the picker
    {
        const QStringList texts = m_app.texts("Picker/Container/Box/Wheel/Content");
        return {texts.begin(), texts.end()};
    }

    // Destruction runs in reverse: the input method goes first, then the window manager and the
    // app, and the home directory last.
    QTemporaryDir m_home;
    TestBus m_bus;
    PracticeCompany m_company;
    RunningApp m_app;
    QProcess m_manager;
    std::optional<Fcitx> m_fcitx;
};

QTEST_GUILESS_MAIN(tst_WebInput)
#include "tst_WebInput.moc"
