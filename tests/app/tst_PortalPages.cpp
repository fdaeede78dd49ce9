/*
 * Works on the pages of the portal inside the app as a user would: scripts prepare and read the
 * page, while xdotool moves a real mouse to places that placeOf() and inWindow() calculate. The
 * steps share the report and the request for validation that initTestCase adds, and they need
 * their order. everyEntryCanBeSelected finds the button that aDecisionIsSeenAtOnce clicks.
 * linksOpenAboveAForm leaves a form open with text in it, which aMouseStaysOnTheForm must not lose
 * and textSurvivesErrors expects. closePage() doubles as a check, since it fails if the app asks a
 * question.
 */
#include "Outside.h"
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

#include <QJsonArray>
#include <QtTest>

// Managers assign vendors and judge their work on pages of the portal, with a weak signal and on shared
// devices.
class tst_PortalPages : public Steps {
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
            report.f_type = int(DB_Rsc_Post::f_typeEnum::管理中心);
            // aDecisionIsSeenAtOnce withholds this picture.
            report.extra = R"({"f_pics":["lift.jpg"]})";
            report.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
            report.c_date = tables.now();
            DB_Rsc_Validate request;
            // The report is added first, because the request refers to the id that the server
            // gives it.
            request.rsc_id = m_report = tables.add(report).id;
            request.belong = "41";
            request.assigned_company_id = 41;
            // The app later shows this count as 第1次驗收.
            request.v_count = 1;
            request.c_date = tables.now();
            m_request = tables.add(request).id;
        }
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn("lin.shufen");
        QVERIFY(m_app.isIn("Home") && m_app.downloads());
        // A third of the canvas of 1125 x 2436 in both directions, so there are no margins around
        // it. The call also sets m_window, without which no place can be calculated.
        resize({375, 812}); // faster to draw
        QVERIFY(m_pages.tap("電梯異音") && m_pages.tap("流程"));
    }

    void everyEntryCanBeSelected()
    {
        openPage("開啟修繕平台");
        // Chooses a vendor in the app's own picker and tells whether the page has taken it. Names
        // are built as "group / vendor", but the selected option gives just the vendor, hence the
        // comparison of the end.
        const auto selects = [this](const QString &entry) {
            const QString list = "document.querySelector('select')";
            const QJsonArray names = m_app
                                         .web("[..." + list + ".querySelectorAll('option:enabled')]" +
                                              ".map(option => option.parentNode.label + ' / ' + option.text)")
                                         .toArray();
            const QString vendor = names[entry == "last" ? names.size() - 1 : 1].toString();
            // Repeated until the picker is there. Going back to the first entry makes the choice a
            // real change, also in the second round, and scrolling brings the list to where a
            // click can reach it.
            const auto opens = [&] {
                m_app.web(list + ".selectedIndex = 0");
                m_app.web(list + ".scrollIntoView({ block: 'center' })");
                click(placeOf("select").center());
                return !m_app.node("Picker").isEmpty();
            };
            return names.size() >= 11 && QTest::qWaitFor(opens, RunningApp::patience) &&
                   m_pages.choose(vendor) &&
                   vendor.endsWith(" / " + m_app.web(list + ".selectedOptions[0].text").toString());
        };
        QVERIFY(selects("last"));
        // The picker must also work while a keyboard takes up part of the screen.
        m_app.ask({{"do", "keyboard"}, {"height", 1000}});
        QVERIFY(selects("second"));
        m_app.ask({{"do", "keyboard"}, {"height", 0}});

        // The mouse rests on a button above a part of the page that has a tooltip.
        constexpr int tooltip = 1200; // ms
        // The body gets a tooltip, and the empty title keeps the list itself free of it. The mouse
        // is thus above a part with a tooltip once it has left the list.
        m_app.web("document.body.title = '說明'; document.querySelector('select').title = ''");
        const QPointF list = placeOf("select").center();
        click(list);
        QTRY_VERIFY_WITH_TIMEOUT(!m_app.node("Picker").isEmpty(), RunningApp::patience);
        QTest::qWait(500 * slowness); // until it has slid in
        // This rectangle is in units of the canvas, like that of the page, so inWindow() converts
        // it without the factor for CSS pixels.
        const QJsonValue button = m_app.node("Picker/Container/Box/Buttons/Done")["rect"];
        const QPointF done =
            inWindow({button[0].toDouble(), button[1].toDouble(), button[2].toDouble(), button[3].toDouble()})
                .center();
        // Several small moves, as a hand makes them, end on the button. If the page noticed them
        // through the picker, its tooltip would come up and could take the click.
        for (const QPointF place : {list + QPointF(5, 0), done - QPointF(5, 0), done}) {
            move(place);
            QTest::qWait(100);
        }
        QTest::qWait(tooltip);
        click(done);
        QVERIFY(m_app.isGone("Picker"));
        m_app.web("scrollTo(0, 0)");
        // Taken with the page scrolled to its top, as it is when opened anew. The next step clicks
        // there without asking the page, which is still waiting for a picture.
        m_assign = placeOf("label + button").center();
        closePage();
    }

    // A picture of the page never arrives, and the first decision gets no response.
    void aDecisionIsSeenAtOnce()
    {
        const Fault picture{.path = "lift.jpg", .silent = true};
        m_company.misbehave(picture);
        // One request is spared, so the page itself opens and the decision after it gets no
        // response.
        m_company.misbehave({.path = "rsc%2Fview", .spares = 1, .early = true, .silent = true});
        QVERIFY(m_pages.tap("開啟修繕平台"));
        // The page may not be ready for the first click, so it is repeated. A single attempt can
        // take ten seconds, hence the double patience.
        const auto isTold = [this] {
            click(m_assign);
            return m_app.shows("伺服器沒有回應", 10);
        };
        QVERIFY(QTest::qWaitFor(isTold, 2 * RunningApp::patience));
        m_company.behave();
        // behave() has lifted both faults, but the picture has to stay away for the second
        // decision, too.
        m_company.misbehave(picture);
        // The pause is taken anew in each attempt and ends with it, so the next click finds the
        // company running. More than one record is accepted, because a repeated click may assign
        // again.
        const auto isAssigned = [this] {
            click(m_assign);
            QTest::qWait(1000);
            const auto pause = m_company.pause();
            const auto vendors = m_company.tables().all<DB_Rsc_Vendor_Mapping>(27);
            return std::ranges::count(vendors, m_report, &DB_Rsc_Vendor_Mapping::rsc_id) > 0;
        };
        QVERIFY(QTest::qWaitFor(isAssigned, RunningApp::patience));
        closePage();
        // Nobody synchronises here: closing the page must be enough for the app to show the new
        // state.
        const auto says = [this] { return m_app.texts().join('\n').contains("新案件:"); };
        QVERIFY(QTest::qWaitFor(says, RunningApp::patience));
        m_company.behave();
    }

    // The engine restores it when the user goes back.
    void nobodyHasEnteredWhatThePageFillsIn()
    {
        QVERIFY(m_pages.tap("施工驗收"));
        openPage("執行驗收");
        // The text is set by a script and the changed address loads the form anew, with an empty
        // field. Going back then brings the text in again without a key being pressed, so closing
        // must not ask.
        m_app.web("document.querySelector('textarea').value = '無'; location.search += '&next'");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        m_app.web("history.back()");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "無", RunningApp::patience);
        closePage(); // without a question
    }

    void linksOpenAboveAForm()
    {
        openPage("執行驗收");
        type("仍有滲漏");
        m_app.web("history.back()"); // this is the first page
        // Two quick clicks must open one page, since a single tap on Close has to lead back to the
        // form. The photo counts as open when the form's text can't be read for a second.
        const auto opensPhoto = [this] {
            for (int taps = 0; taps < 2; ++taps) // quick ones
                click(placeOf(".photos a").center());
            return !QTest::qWaitFor([this] { return text() == "仍有滲漏"; }, 1000);
        };
        QVERIFY(QTest::qWaitFor(opensPhoto, RunningApp::patience));
        QVERIFY(m_app.tap("Close"));
        QTRY_COMPARE_WITH_TIMEOUT(text(), "仍有滲漏", RunningApp::patience);

        click(placeOf("a[href*=document]").center()); // an attachment
        QTRY_VERIFY_WITH_TIMEOUT(m_outside.opened().endsWith(".pdf"), RunningApp::patience);
        // The app has downloaded the attachment into its own folder and hands over a local file.
        // The first four bytes show that it is the document and not, say, a page with an error.
        QFile document(QUrl(m_outside.opened()).toLocalFile());
        QVERIFY(document.fileName().startsWith(m_app.folder() + "/temp/"));
        QVERIFY(document.open(QFile::ReadOnly) && document.read(4) == "%PDF");

        // A page with text of its own that selects something for the form.
        m_app.web("open(location.href)");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        type("水");
        QVERIFY(m_app.tap("Close") && m_pages.answer(leaving, "取消"));
        // Typed without a click: after the refused closing, the cursor must still be behind 水,
        // which gives 水塔.
        QVERIFY(!m_app.ask({{"do", "type"}, {"text", "塔"}}).isEmpty()); // in the same field
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔", RunningApp::patience);
        // The upper page reaches the form through opener, so the form must still be alive below
        // it. Its text grows from 仍有滲漏 to 仍有滲漏：水塔, and close() then removes the upper page.
        m_app.web("opener.document.querySelector('textarea').value += '：' + "
                  "document.querySelector('textarea').value; close()");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "仍有滲漏：水塔", RunningApp::patience);
    }

    void aMouseStaysOnTheForm()
    {
        // In X11, button 8 is the one that goes back and 3 is the right one.
        constexpr int thumb = 8, right = 3, pause = 1000;
        const auto stays = [this] {
            QTest::qWait(pause);
            return m_app.web("window.isSame").toBool();
        };
        // A variable of the window is lost as soon as the page is left or loaded again, so it
        // tells whether this is still the same page.
        m_app.web("scrollTo(0, 0); isSame = true");
        const QPointF title = placeOf("h1").center(), reload(30, 91); // an entry of the engine's menu
        click(title, thumb);
        QVERIFY(stays());
        click(title, right);
        QTest::qWait(pause);
        // Where the entry would be if the right button had opened the menu. The click must not
        // reload the page.
        click(title + reload);
        QVERIFY(stays());
    }

    void textSurvivesErrors()
    {
        m_company.misbehave({.path = "validate", .early = true, .drop = true});
        // The user must be told again the second time. The first message has to disappear before
        // that, or it would be taken for the second.
        for (int times = 0; times < 2; ++times) {
            m_app.web("document.querySelector('button[value=\"2\"]').click()");
            QVERIFY(m_app.shows("伺服器沒有回應") && isMessageGone());
        }
        const auto stays = [this] { return m_pages.answer(leaving, "取消") && text() == "仍有滲漏：水塔"; };
        QProcess manager; // only now, because it would move the window while lists are clicked
        manager.setProcessEnvironment(m_app.environment());
        // openbox runs the command once it has started, so the output tells that it is ready.
        manager.start("openbox", {"--startup", "echo ready"});
        QVERIFY(manager.waitForReadyRead());
        const auto asks = [this] { // openbox may miss keys at first
            // The key asks the window manager to close the window, as a user does, and the app has
            // to put its question first.
            m_app.xdotool({"search", "--onlyvisible", "--name", "^Caretaker$", "windowactivate", "--sync",
                           "key", "alt+F4"});
            return m_app.shows("放棄已填寫的內容？", 2);
        };
        QVERIFY(QTest::qWaitFor(asks, RunningApp::patience) && stays());
        manager.terminate();
        manager.waitForFinished();
        QVERIFY(m_app.tap("Close") && stays());

        // The system ends the process of the page when memory is short.
        m_company.behave();
        m_app.killPages();
        QVERIFY(m_app.shows("無法復原已填寫的內容"));
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        // The form was loaded anew after the process ended, so the text is typed again for the
        // checks below.
        type("水塔仍有滲漏");
        // Later pages are protected, too.
        m_app.web("document.querySelector('h1').innerHTML = '<a href=\"\">驗收</a>'");
        // An empty href leads to the same address. The page above therefore has the same form, but
        // with an empty field.
        const auto opensAbove = [this] {
            click(placeOf("h1 a").center());
            return QTest::qWaitFor([this] { return text() == ""; }, 1000);
        };
        QVERIFY(QTest::qWaitFor(opensAbove, RunningApp::patience));
        type("水塔");
        // Giving up the text of the upper page must not touch that of the form below.
        QVERIFY(m_app.tap("Close") && m_pages.accept(leaving));
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience);

        // Only a gateway responds, without a page of its own.
        m_company.misbehave({.path = "validate", .early = true, .status = 502});
        m_app.web("document.querySelector('button[value=\"2\"]').click()");
        QVERIFY(m_app.shows("伺服器沒有回應"));
        m_company.behave();
        closePage(); // without a question
        openPage("執行驗收");
        type("水塔仍有滲漏");
        m_app.web("document.querySelector('button[value=\"2\"]').click()");
        // Waits until the server has the text. Closing earlier could end the page before the form
        // is sent.
        QTRY_COMPARE_WITH_TIMEOUT(request().desc, "水塔仍有滲漏", RunningApp::patience);
        closePage();
        QVERIFY(m_pages.shows("第1次驗收 ▶未通過"));
    }

    void workIsNoticedInEveryKindOfField()
    {
        openPage("檢視驗收單");
        // A field inside a shadow root can't be found with querySelector from the document, so the
        // app must notice the typing in another way.
        m_app.web("customElements.define('remark-field', class extends HTMLElement { constructor() {"
                  "super(); this.attachShadow({ mode: 'open' }).innerHTML = '<textarea>' } })");
        // A picture that never arrives keeps a frame from finishing, so its text is typed before
        // the load event.
        m_company.misbehave({.path = "slow.jpg", .silent = true});
        // These are hard to notice for different reasons: a tick has no text, the third field
        // makes its default equal to its value, so comparing the two shows no change, and the
        // frames have documents of their own, one of them nested and two filled by scripts after
        // loading.
        const QStringList fields{
            "<form><label><input type=radio>正常</label></form>",
            "<remark-field style='display: block'></remark-field>",
            "<textarea oninput='defaultValue = value'></textarea>", // as React does it
            "<iframe srcdoc='<body contenteditable><img src=/slow.jpg>'></iframe>",
            "<iframe srcdoc='<iframe srcdoc=&quot;<body contenteditable>&quot;></iframe>'></iframe>",
            "<iframe onload='contentDocument.body.innerHTML ||= &quot;<textarea autofocus>&quot;'></iframe>",
            "<iframe onload='focus(); setTimeout(() => contentDocument.write("
            "&quot;<textarea></textarea><img src=/slow.jpg>&quot;))'></iframe>",
        };
        for (const QString &field : fields) {
            m_app.web("document.querySelector('main').innerHTML = `" + field + "<p><a href=/main/>首頁</a>`");
            // Clicks a little inside the field and types. A radio button takes no text, so its
            // tick counts instead.
            const auto types = [&] {
                click(placeOf("main :first-child").topLeft() + QPointF(30, 30));
                return m_app.web("!!document.querySelector('main :checked')").toBool() ||
                       !m_app.ask({{"do", "type"}, {"text", "漏水"}}).isEmpty();
            };
            QVERIFY(QTest::qWaitFor(types, RunningApp::patience));
            // The prepared link is the sign of this page. While it can't be found, another page
            // lies above.
            const auto isAbove = [this] { return m_app.web("!document.querySelector('main a')").toBool(); };
            click(placeOf("main a").center());
            QVERIFY(QTest::qWaitFor(isAbove, RunningApp::patience));
            QVERIFY(m_app.tap("Close") && QTest::qWaitFor([&] { return !isAbove(); }, RunningApp::patience));
            // The refusal keeps the page open, so the next field can be put into it.
            QVERIFY(m_app.tap("Close") && m_pages.answer(leaving, "取消"));
        }
        m_company.behave();

        // A script writes the whole page anew.
        m_app.web("document.write('<main><a href=/main/>首頁</a><p><textarea></textarea></main>')");
        type("漏水");
        QVERIFY(m_app.tap("Close") && m_pages.answer(leaving, "取消"));

        // The page itself now shows the next step of the form with this link. Vue Router leaves links with a
        // target to the browser.
        m_app.web("document.querySelector('main a').setAttribute('onclick', "
                  "'target || (event.preventDefault(), textContent = 2)')");
        click(placeOf("main a").center());
        QTRY_COMPARE_WITH_TIMEOUT(m_app.web("document.querySelector('main a')?.textContent"), "2",
                                  RunningApp::patience);

        // Searching is no work, and a tick outside of forms may open a menu.
        m_app.web("document.querySelector('main').innerHTML = `<input type=search><form method=GET>"
                  "<input name=floor></form><p><input type=checkbox>`");
        for (const char *field : {"[type=search]", "[name=floor]"})
            type("漏水", field);
        click(placeOf("[type=checkbox]").center());
        QTRY_VERIFY_WITH_TIMEOUT(m_app.web("!!document.querySelector('main :checked')").toBool(),
                                 RunningApp::patience);
        // No question may come, although two fields have text and a box is ticked.
        closePage();
    }

    // The engine may not show it again, here that to a wrong password.
    void theResponseToAFormExpires()
    {
        openPage("檢視驗收單");
        const auto isResponse = [this] { return m_app.web("!!document.querySelector('.problem')").toBool(); };
        // A form without a name or password gets the page with the problem as its response to a
        // POST. Going back to it would mean sending the form again.
        m_app.web("document.body.innerHTML = '<form method=post "
                  "action=/simplesaml/module.php/core/loginuserpass.php>'; document.forms[0].submit()");
        QTRY_VERIFY_WITH_TIMEOUT(isResponse(), RunningApp::patience);
        m_app.web("location = '/'");
        QTRY_VERIFY_WITH_TIMEOUT(!isResponse(), RunningApp::patience);
        m_app.web("history.back()");
        QVERIFY(m_app.shows("這個網頁已過期"));
        closePage();
    }

    // The portal refuses the token of a user, and a colleague without the right to assign vendors signs in.
    void anotherUserIsAnotherVisitor()
    {
        QVERIFY(m_app.quit());
        // Tokens and sessions both end, or the app or its pages could go on as the first user.
        m_company.expireTokens();
        m_company.expireSessions();
        // Refuses the renewal of a token. The form limits the fault to that, so signing in with a
        // password still works.
        m_company.misbehave(
            {.path = "access_token", .form = {{"grant_type", "refresh_token"}}, .status = 400});
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn("huang.yijun");
        QVERIFY(m_app.isIn("Home") && m_pages.tap("電梯異音") && m_pages.tap("流程"));
        // The pages ask on their own, which shows that they don't go on with the visit of the
        // first user.
        QVERIFY(m_pages.tap("開啟修繕平台") && m_app.asksForPassword());
        m_app.signIn("huang.yijun");
        QVERIFY(QTest::qWaitFor([this] { return isOpen(); }, RunningApp::patience));
        // The list of vendors is there for users who may assign them, as it was for the first one.
        QVERIFY(m_app.web("!document.querySelector('select')").toBool());
    }

    void cleanupTestCase() { QVERIFY(m_app.quit()); }

private:
    static inline const QString leaving = "放棄已填寫的內容？";

    bool isMessageGone()
    {
        return QTest::qWaitFor([this] { return m_app.texts("Notification").isEmpty(); },
                               RunningApp::patience);
    }
    bool isOpen() { return m_app.web("document.querySelector('main h2') !== null").toBool(); }
    void openPage(const QString &button)
    {
        QVERIFY(m_pages.tap(button) && QTest::qWaitFor([this] { return isOpen(); }, RunningApp::patience));
    }
    // If the app asks about entered text, the view stays and this fails. Steps use that to check
    // that there is no question.
    void closePage()
    {
        QVERIFY(m_app.tap("Close"));
        QVERIFY(m_app.isGone("WebView") && m_app.isGone("LoadingPanel"));
    }
    // Clicks until a field accepts the text. The answer is empty while none has the focus, and
    // nothing has been typed then, so the text isn't entered twice.
    void type(const QString &text, const QString &field = "textarea")
    {
        const auto types = [&] {
            click(placeOf(field).center());
            return !m_app.ask({{"do", "type"}, {"text", text}}).isEmpty();
        };
        QVERIFY(QTest::qWaitFor(types, RunningApp::patience));
    }
    // Gives "none" if the page has no such field, which differs from "", an empty one.
    QString text() { return m_app.web("document.querySelector('textarea')?.value").toString("none"); }
    DB_Rsc_Validate request()
    {
        const auto pause = m_company.pause();
        return *m_company.tables().find<DB_Rsc_Validate>(m_request);
    }

    // m_window has to agree with the real window, because inWindow() calculates with it. The pause
    // lets the app draw in the new size.
    void resize(QSize size)
    {
        m_app.xdotool({"search", "--onlyvisible", "--name", "^Caretaker$", "windowsize",
                       QString::number(size.width()), QString::number(size.height())});
        m_window = size;
        QTest::qWait(500);
    }
    // Where the window shows this part of the page.
    QRectF placeOf(const QString &selector)
    {
        // CSS pixels count from the corner of the page, and 3 units of the canvas make one. With
        // the page at (0, 99), an element at (10, 20) begins at (30, 159) on the canvas, which is
        // (10, 53) in a window of 375 x 812. The selector stands in single quotes and can't
        // contain any.
        const QJsonValue css = m_app.web("(r => [r.x, r.y, r.width, r.height])(document.querySelector('" +
                                         selector + "').getBoundingClientRect())");
        const QJsonValue page = m_app.node("WebView/Safe/Page")["rect"];
        constexpr double point = 3;
        return inWindow({page[0].toDouble() + css[0].toDouble() * point,
                         page[1].toDouble() + css[1].toDouble() * point, css[2].toDouble() * point,
                         css[3].toDouble() * point});
    }
    QRectF inWindow(QRectF canvas)
    {
        constexpr double width = 1125, height = 2436;
        // The canvas keeps its proportions and is centred. In a window of 600 x 812, the scale is
        // the smaller of 0.53 and 0.33, which leaves 112.5 pixels on the left and on the right.
        const double scale = std::min(m_window.width() / width, m_window.height() / height);
        const QPointF begin((m_window.width() - width * scale) / 2, (m_window.height() - height * scale) / 2);
        return {begin + canvas.topLeft() * scale, canvas.size() * scale};
    }
    void move(QPointF place)
    {
        m_app.xdotool({"mousemove", QString::number(qRound(place.x())), QString::number(qRound(place.y()))});
    }
    // xdotool clicks wherever the pointer is, so it is moved first.
    void click(QPointF place, int button = 1)
    {
        move(place);
        m_app.xdotool({"click", QString::number(button)});
    }

    PracticeCompany m_company;
    Outside m_outside;
    RunningApp m_app{"1200x2600x24"};
    Pages m_pages{m_app};
    // Set in resize(), which must come before the first use of placeOf() or inWindow().
    QSize m_window;
    QPointF m_assign; // the button below the list of vendors
    // The ids the server gave to the report and its request, for finding them again in the tables.
    int m_report = 0, m_request = 0;
};

QTEST_GUILESS_MAIN(tst_PortalPages)
#include "tst_PortalPages.moc"
