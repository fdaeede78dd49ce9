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
            report.extra = R"({"f_pics":["lift.jpg"]})";
            report.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
            report.c_date = tables.now();
            DB_Rsc_Validate request;
            request.rsc_id = m_report = tables.add(report).id;
            request.belong = "41";
            request.assigned_company_id = 41;
            request.v_count = 1;
            request.c_date = tables.now();
            m_request = tables.add(request).id;
        }
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn("lin.shufen");
        QVERIFY(m_app.isIn("Home") && m_app.downloads());
        resize({375, 812}); // faster to draw
        QVERIFY(m_pages.tap("電梯異音") && m_pages.tap("流程"));
    }

    void everyEntryCanBeSelected()
    {
        openPage("開啟修繕平台");
        const auto selects = [this](const QString &entry) {
            const QString list = "document.querySelector('select')";
            const QJsonArray names = m_app
                                         .web("[..." + list + ".querySelectorAll('option:enabled')]" +
                                              ".map(option => option.parentNode.label + ' / ' + option.text)")
                                         .toArray();
            const QString vendor = names[entry == "last" ? names.size() - 1 : 1].toString();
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
        m_app.ask({{"do", "keyboard"}, {"height", 1000}});
        QVERIFY(selects("second"));
        m_app.ask({{"do", "keyboard"}, {"height", 0}});

        // The mouse rests on a button above a part of the page that has a tooltip.
        constexpr int tooltip = 1200; // ms
        m_app.web("document.body.title = '說明'; document.querySelector('select').title = ''");
        const QPointF list = placeOf("select").center();
        click(list);
        QTRY_VERIFY_WITH_TIMEOUT(!m_app.node("Picker").isEmpty(), RunningApp::patience);
        QTest::qWait(500 * slowness); // until it has slid in
        const QJsonValue button = m_app.node("Picker/Container/Box/Buttons/Done")["rect"];
        const QPointF done =
            inWindow({button[0].toDouble(), button[1].toDouble(), button[2].toDouble(), button[3].toDouble()})
                .center();
        for (const QPointF place : {list + QPointF(5, 0), done - QPointF(5, 0), done}) {
            move(place);
            QTest::qWait(100);
        }
        QTest::qWait(tooltip);
        click(done);
        QVERIFY(m_app.isGone("Picker"));
        m_app.web("scrollTo(0, 0)");
        m_assign = placeOf("label + button").center();
        closePage();
    }

    // A picture of the page never arrives, and the first decision gets no response.
    void aDecisionIsSeenAtOnce()
    {
        const Fault picture{.path = "lift.jpg", .silent = true};
        m_company.misbehave(picture);
        m_company.misbehave({.path = "rsc%2Fview", .spares = 1, .early = true, .silent = true});
        QVERIFY(m_pages.tap("開啟修繕平台"));
        const auto isTold = [this] {
            click(m_assign);
            return m_app.shows("伺服器沒有回應", 10);
        };
        QVERIFY(QTest::qWaitFor(isTold, 2 * RunningApp::patience));
        m_company.behave();
        m_company.misbehave(picture);
        const auto isAssigned = [this] {
            click(m_assign);
            QTest::qWait(1000);
            const auto pause = m_company.pause();
            const auto vendors = m_company.tables().all<DB_Rsc_Vendor_Mapping>(27);
            return std::ranges::count(vendors, m_report, &DB_Rsc_Vendor_Mapping::rsc_id) > 0;
        };
        QVERIFY(QTest::qWaitFor(isAssigned, RunningApp::patience));
        closePage();
        const auto says = [this] { return m_app.texts().join('\n').contains("新案件:"); };
        QVERIFY(QTest::qWaitFor(says, RunningApp::patience));
        m_company.behave();
    }

    void linksOpenAboveAForm()
    {
        QVERIFY(m_pages.tap("施工驗收"));
        openPage("執行驗收");
        type("仍有滲漏");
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
        QFile document(QUrl(m_outside.opened()).toLocalFile());
        QVERIFY(document.fileName().startsWith(m_app.folder() + "/temp/"));
        QVERIFY(document.open(QFile::ReadOnly) && document.read(4) == "%PDF");

        // A page with text of its own that selects something for the form.
        m_app.web("open(location.href)");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        type("水");
        QVERIFY(m_app.tap("Close") && m_pages.answer(leaving, "取消"));
        QVERIFY(!m_app.ask({{"do", "type"}, {"text", "塔"}}).isEmpty()); // in the same field
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔", RunningApp::patience);
        m_app.web("opener.document.querySelector('textarea').value += '：' + "
                  "document.querySelector('textarea').value; close()");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "仍有滲漏：水塔", RunningApp::patience);
    }

    void aMouseStaysOnTheForm()
    {
        constexpr int thumb = 8, right = 3, pause = 1000;
        const auto stays = [this] {
            QTest::qWait(pause);
            return m_app.web("window.isSame").toBool();
        };
        m_app.web("scrollTo(0, 0); isSame = true");
        const QPointF title = placeOf("h1").center(), reload(30, 91); // an entry of the engine's menu
        click(title, thumb);
        QVERIFY(stays());
        click(title, right);
        QTest::qWait(pause);
        click(title + reload);
        QVERIFY(stays());
    }

    void sentTextStaysAway()
    {
        // The answer has a window for a new password, which isn't hidden before the style sheet arrives.
        m_company.misbehave({.path = "platform.css", .late = 2});
        const QString report = "/rsc/index.php?r=rsc%2Fview&id=" + QString::number(m_report);
        m_app.web("(button => { button.formAction = '" + report +
                  "'; button.click() })(document.querySelector('form button'))");
        const QString link = "document.querySelector('a[href*=\"validate%2Fview\"]')";
        QTRY_VERIFY_WITH_TIMEOUT(m_app.web("!!" + link).toBool(), RunningApp::patience);
        m_company.behave();
        m_app.web(link + ".click()");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        type("水塔仍有滲漏");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience);
    }

    void textSurvivesTheEndOfTheSession()
    {
        m_company.expireSessions();
        m_company.expireVisits();
        m_app.web("document.querySelector('button[value=\"2\"]').click()");
        QVERIFY(m_app.asksForPassword());
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent));
        // This sign-in page leads to the platform's home page, and not back to the form.
        m_app.web("location = '/simplesaml/module.php/core/loginuserpass.php'");
        const auto isThere = [this] { return m_app.web("location.pathname").toString().contains("login"); };
        QVERIFY(QTest::qWaitFor(isThere, RunningApp::patience) && m_app.asksForPassword());
        m_app.signIn("lin.shufen");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience); // without a second question
        QCOMPARE(request().result, 0); // only the user sends it again
    }

    // The form of this sign-in has the same address as that of the text.
    void aSignInInPlace()
    {
        const std::string form = m_app.web("location.href").toString().toStdString();
        const std::string signIn =
            "<input name=account value=1><input type=password><button>登入</button></form>";
        answerText(200, "<form method=post>" + signIn);
        m_app.web("document.querySelector('button').click()");
        // The Back key doesn't answer the question, and the text waits.
        QVERIFY(m_app.shows(restoring));
        m_app.xdotool({"key", "XF86Back"});
        QVERIFY(m_app.isGone("Dialog"));
        QCOMPARE(text(), "");
        // If the page forbids its own scripts to ask the server, the app waits for its status.
        m_company.misbehave({.path = "platform.css", .late = 1});
        for (const int status : {500, 200}) {
            m_company.misbehave({.path = "validate",
                                 .times = 1,
                                 .early = true,
                                 .status = status,
                                 .html = "<meta http-equiv=Content-Security-Policy content=\"connect-src "
                                         "'none'\"><textarea></textarea><img src=/platform.css>"});
            m_app.web("location.reload()");
            QVERIFY(status == 200 || !m_app.shows(restoring, 3));
        }
        QVERIFY(restores());
        m_company.behave();

        // The answer replaces itself by the sign-in page. The next page has a button of its own for the form.
        answerText(200, "請稍候");
        m_company.misbehave(
            {.path = "ended", .status = 200, .html = "<form method=post action=/choice>" + signIn});
        m_app.web("isOld = true; location.replace('/ended')");
        QVERIFY(isNextVisible());
        m_company.misbehave({.path = "choice",
                             .status = 200,
                             .html = "<form method=post action='" + form + "'><button>繼續</button></form>"});
        m_app.web("isOld = true; document.querySelector('button').click()");
        QVERIFY(isNextVisible());
        click(placeOf("button").center());
        QVERIFY(restores());

        // The platform has kept the text, and the next page sends it: at once, or after the question is open.
        for (const bool isAtOnce : {true, false}) {
            answerText(200, "<form method=post>" + signIn);
            m_company.misbehave({.path = "missing", .silent = true});
            m_company.misbehave(
                {.form = {{"account", "1"}},
                 .early = true,
                 .html = "<form method=post><input type=hidden name=note value=水塔仍有滲漏></form>" +
                         (isAtOnce ? "<script>document.forms[0].submit()</script>"
                                   : "請稍候<img src=/missing><script>setTimeout(() => "
                                     "document.forms[0].submit(), " +
                                         std::to_string(5000 * slowness) + ")</script>")});
            m_app.web("document.querySelector('button').click()");
            QVERIFY(isAtOnce || (m_app.shows(restoring) && m_app.isGone("Dialog")));
            QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
            m_company.behave();
            closePage();
            openPage("執行驗收");
            type("水塔仍有滲漏");
        }
    }

    void textSurvivesLinksOfErrors()
    {
        const QString form = m_app.web("location.href").toString();
        m_company.misbehave({.path = "platform.css", .late = 2});
        answerText(413, "<p>照片太大</p><img src=/platform.css>");
        m_app.web("location = '/rsc/index.php?r=rsc%2Fview&id=" + QString::number(m_report) + '\'');
        QTRY_VERIFY_WITH_TIMEOUT(m_app.web("!!document.querySelector('select')").toBool(),
                                 RunningApp::patience);
        m_company.misbehave({.path = "lift.jpg", .silent = true});
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent));
        QVERIFY(!m_app.shows("伺服器沒有回應", 2));
        QVERIFY(m_app.tap("Close") && staysWith(unsent)); // although a picture of the form is missing
        m_company.behave();
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience);

        // The platform goes on with errors, also at the address of the form.
        const std::string error = "<h1>500</h1><form action=/search><input name=q></form>";
        answerText(500, error);
        m_company.misbehave({.path = "validate", .early = true, .status = 500, .html = error});
        for (int times = 0; times < 2; ++times)
            QVERIFY(m_app.tap("Close") && staysWith(mayBeSent));
        m_app.web("isOld = true; location = '" + form + '\'');
        QVERIFY(isNextVisible());
        QVERIFY(!m_app.shows(restoring, 2));
        m_company.behave();
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent));
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience);

        // Some platforms answer with an error after the end of a session, and only then with the sign-in
        // page.
        m_company.expireSessions();
        m_company.expireVisits();
        answerText(419, "<p>頁面已過期</p>");
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent) && m_app.asksForPassword());
        m_app.signIn("lin.shufen");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience);
    }

    // The platform shows the form again, with the text and a remark. The user only has to select something.
    void textSurvivesInTheAnswer()
    {
        const std::string form =
            "<a href=/main/>首頁</a><p class=has-error hidden>缺少照片</p><form method=post>"
            "<textarea name=note>水塔仍有滲漏</textarea><button>送出</button></form>";
        for (const int status : {422, 200}) {
            answerText(status, form);
            const auto opensAbove = [this] {
                click(placeOf("body > a").center());
                return QTest::qWaitFor([this] { return text() == "none"; }, 1000);
            };
            QVERIFY(QTest::qWaitFor(opensAbove, RunningApp::patience) && m_app.tap("Close"));
            QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience);
        }
        closePage(); // the platform may have saved the text

        openPage("執行驗收");
        type("水塔仍有滲漏");
        const std::string mistake = "<p class=has-error>缺少照片</p>" + form;
        answerText(200, mistake);
        QVERIFY(m_app.tap("Close") && m_pages.answer(leaving, "取消"));
        // After a redirect, too.
        m_company.misbehave({.path = "validate", .spares = 1, .times = 1, .early = true, .html = mistake});
        m_app.web("isOld = true; document.querySelector('button').click()");
        QVERIFY(isNextVisible());
        QVERIFY(m_app.tap("Close") && m_pages.answer(leaving, "取消"));
        m_app.web("document.querySelector('button').click()");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        closePage();
        openPage("執行驗收");
        type("水塔仍有滲漏");
    }

    // To return to such a form, the engine would have to send the one before it again.
    void textInTheAnswerToAForm()
    {
        answerText(200, "<form method=post><textarea name=note>水塔仍有滲漏</textarea><button>送出</button>");
        answerText(413, "<p>照片太大</p>");
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent) && m_app.shows("無法復原已填寫的內容"));
        QVERIFY(!m_app.shows("伺服器沒有回應", 5));
        closePage();
    }

    void textThatIsNotRestored()
    {
        const std::string form =
            "<form method=post><textarea name=note></textarea><button>送出</button></form>";
        const auto opens = [&](const std::string &html) {
            openPage("執行驗收");
            m_company.misbehave(
                {.path = "validate", .form = {{"note", "漏水"}}, .early = true, .status = 413});
            m_company.misbehave({.path = "validate", .early = true, .status = 200, .html = html});
            m_app.web("location.reload()");
            QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
            type("漏水");
            m_app.web("document.querySelector('button').click()");
        };
        // The page creates its form after the engine has restored the fields.
        opens("<script>onload = () => setTimeout(() => document.body.innerHTML = `" + form + "`)</script>");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "none", RunningApp::patience);
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent) && m_app.shows("無法復原已填寫的內容"));
        m_company.behave();
        closePage();
        QVERIFY(isMessageGone());

        // The session has ended, and the page replaces itself by the sign-in page.
        m_company.misbehave(
            {.path = "ended", .status = 200, .html = "<form><input><input type=password></form>"});
        opens("<script>onsubmit = () => { location.replace('/ended'); return false }</script>" + form);
        QVERIFY(m_app.shows("無法復原已填寫的內容"));
        m_company.behave();
        closePage();
        openPage("執行驗收");
        type("水塔仍有滲漏");
    }

    void textSurvivesErrors()
    {
        const Fault gateway{.path = "validate", .early = true, .status = 502}; // without a page of its own
        Fault restart = gateway;
        restart.status = 503;
        restart.page = true;
        for (const Fault &fault : {gateway, restart}) {
            m_company.misbehave(fault);
            m_app.web("(button => { button.formAction = location.href + '&to=another'; button.click() })"
                      "(document.querySelector('button[value=\"2\"]'))");
            QVERIFY(m_app.shows("伺服器沒有回應"));
            m_company.behave();
            Fault second = fault; // The platform responds once, and then fails again.
            second.spares = second.times = 1;
            m_company.misbehave(second);
            QVERIFY(restores());
            m_company.behave();
            QVERIFY(isMessageGone());
        }
        // An error for which the user is responsible, such as photos that are too large.
        m_company.misbehave({.path = "validate", .early = true, .status = 413, .page = true});
        m_app.web("document.querySelector('button[value=\"2\"]').click()");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "none", RunningApp::patience);
        m_company.behave();
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent));
        QTRY_COMPARE_WITH_TIMEOUT(text(), "水塔仍有滲漏", RunningApp::patience);

        m_company.misbehave({.path = "validate", .early = true, .drop = true});
        for (int times = 0; times < 2; ++times) {
            m_app.web("document.querySelector('button[value=\"2\"]').click()");
            QVERIFY(m_app.shows("伺服器沒有回應") && isMessageGone());
        }
        const auto stays = [this] { return m_pages.answer(leaving, "取消"); };
        QProcess manager; // only now, because it would move the window while lists are clicked
        manager.setProcessEnvironment(m_app.environment());
        manager.start("openbox", {"--startup", "echo ready"});
        QVERIFY(manager.waitForReadyRead());
        const auto asks = [this] { // openbox may miss keys at first
            m_app.xdotool({"search", "--onlyvisible", "--name", "^Caretaker$", "windowactivate", "--sync",
                           "key", "alt+F4"});
            return m_app.shows("放棄已填寫的內容？", 2);
        };
        QVERIFY(QTest::qWaitFor(asks, RunningApp::patience) && stays());
        manager.terminate();
        manager.waitForFinished();
        QVERIFY(m_app.tap("Close") && stays());
        m_company.behave();
        m_app.web("document.querySelector('button[value=\"2\"]').click()");
        QTRY_COMPARE_WITH_TIMEOUT(request().desc, "水塔仍有滲漏", RunningApp::patience);
        closePage();
        QVERIFY(m_pages.shows("第1次驗收 ▶未通過"));
    }

    void workIsNoticedInEveryKindOfField()
    {
        openPage("檢視驗收單");
        m_app.web("customElements.define('remark-field', class extends HTMLElement { constructor() {"
                  "super(); this.attachShadow({ mode: 'open' }).innerHTML = '<textarea>' } })");
        const QStringList fields{
            "<form><label><input type=radio>正常</label></form>",
            "<remark-field style='display: block'></remark-field>",
            "<textarea oninput='defaultValue = value'></textarea>", // as React does it
            "<iframe srcdoc='<body contenteditable>'></iframe>",
            "<iframe onload='contentDocument.body.innerHTML ||= `<textarea autofocus>`'></iframe>",
        };
        for (const QString &field : fields) {
            m_app.web("document.querySelector('main').innerHTML = `" + field + "<p><a href=/main/>首頁</a>`");
            const auto types = [&] {
                click(placeOf("main :first-child").topLeft() + QPointF(30, 30));
                return m_app.web("!!document.querySelector('main :checked')").toBool() ||
                       !m_app.ask({{"do", "type"}, {"text", "漏水"}}).isEmpty();
            };
            QVERIFY(QTest::qWaitFor(types, RunningApp::patience));
            const auto isAbove = [this] { return m_app.web("!document.querySelector('main a')").toBool(); };
            click(placeOf("main a").center());
            QVERIFY(QTest::qWaitFor(isAbove, RunningApp::patience));
            QVERIFY(m_app.tap("Close") && QTest::qWaitFor([&] { return !isAbove(); }, RunningApp::patience));
            QVERIFY(m_app.tap("Close") && m_pages.answer(leaving, "取消"));
        }

        // The page itself shows the next step of a form. Vue Router leaves links with a target to the
        // browser.
        m_app.web("document.querySelector('main').innerHTML = `<textarea></textarea><p><a href=/main/ "
                  "onclick='target || (event.preventDefault(), textContent = 2)'>1</a>`");
        type("漏水");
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
        closePage();
    }

    // After the return, a page is as in any browser. It fills in no template, and sends nothing by itself.
    // Only a button that waits for a text, and a widget that shows another text than it sends, are told.
    void restoredTextStaysAsItWas()
    {
        refuseOnce(R"(<form method=post autocomplete=off onchange="document.title = '已變更'">
            <select name=kind oninput=form.onchange() onchange="note.value = '範本'">
                <option>甲</option><option>乙</option></select>
            <textarea name=note id=note oninput='send.disabled = !value'></textarea>
            <input name=phone id=phone>
            <input type=checkbox name=done onchange=form.submit()>
            <button id=send disabled>送出</button></form>
            <script>
                const { get, set } = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')
                let digits = ''
                phone.oninput = () => digits = get.call(phone).replace('-', '')
                Object.defineProperty(phone, 'value', { get: () => digits })
                phone.form.onsubmit = () => set.call(phone, digits)
            </script>)");
        QTest::qWait(500 * slowness);
        QCOMPARE(m_app.web("document.title"), "");
        // The page saves the text, and goes back by itself.
        m_company.behave();
        m_company.misbehave({.path = "validate",
                             .form = {{"kind", "乙"}, {"note", "漏水"}, {"phone", "123456"}, {"done", "on"}},
                             .early = true,
                             .status = 200,
                             .html = "<script>sessionStorage.isSaved = true;"
                                     "setTimeout(() => history.back(), 500)</script>"});
        m_company.misbehave(m_form);
        click(placeOf("#send").center());
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        QCOMPARE(m_app.web("sessionStorage.isSaved"), "true");
        m_company.behave();
        closePage();
    }

    // These pages only know what events tell them, and answer by changing other fields and by sending the
    // form.
    void pagesOfFrameworksKnowTheText()
    {
        QFile vue("/usr/share/javascript/vue/vue.min.js");
        QVERIFY(vue.open(QFile::ReadOnly));
        refuseOnce(R"(<div id=page><h1>驗收</h1><form method=post>
            <select name=kind v-model=kind><option>甲</option><option>乙</option></select>
            <textarea name=note v-model=note></textarea>
            <input name=phone id=phone v-model=phone>
            <input type=checkbox id=all :checked=all @click='all = $event.target.checked'>
            <input type=checkbox value=1 v-model=rooms id=first>
            <input type=checkbox value=2 v-model=rooms id=second>
            <input type=radio name=grade value=1 v-model=grade id=bad>
            <input type=radio name=grade value=2 v-model=grade>
            <input type=hidden id=sent :value='done'>
            <input id=number>
            <input type=checkbox name=done v-model=done></form></div>
            <script>)" +
                   vue.readAll().toStdString() + R"(</script>
            <script>
                new Vue({
                    el: '#page',
                    data: { kind: '甲', note: '', phone: '', all: false, rooms: [], grade: '2', done: false },
                    watch: {
                        kind() { setTimeout(() => this.note = '範本', 1500) },
                        all() { this.rooms = ['1', '2'] },
                        done() { this.$el.querySelector('form').submit() }
                    }
                })
            </script>)");
        const auto known = [this] { return m_app.web("JSON.stringify(page.__vue__.$data)").toString(); };
        const QString entered =
            R"({"kind":"乙","note":"漏水","phone":"123-456","all":true,"rooms":["1"],"grade":"1","done":true})";
        QTRY_COMPARE_WITH_TIMEOUT(known(), entered, RunningApp::patience);
        QCOMPARE(m_app.web("sent.value"), "true");

        // The page changes the text much later, and fills in a field that was empty.
        QTest::qWait(3500);
        QCOMPARE(known(), entered);
        m_app.web("Object.assign(page.__vue__, { note: '範本', grade: '2' }); number.value = 7");
        click(placeOf("h1").center());
        QTRY_COMPARE_WITH_TIMEOUT(known(), entered, RunningApp::patience);
        QCOMPARE(m_app.web("[number.value, bad.checked]"), (QJsonArray{"7", true}));
        // After the first touch, only the user changes the form, and its scripts can send it again.
        sendInVain();
        click(placeOf("#first").center());
        click(placeOf("h1").center());
        QTest::qWait(3500);
        QCOMPARE(m_app.web("page.__vue__.rooms.length"), 0);
        m_company.behave();
        QVERIFY(m_app.tap("Close") && m_pages.accept(leaving) && m_app.isGone("WebView"));
    }

    // The portal refuses the token of a user, and a colleague without the right to assign vendors signs in.
    void anotherUserIsAnotherVisitor()
    {
        QVERIFY(m_app.quit());
        m_company.expireTokens();
        m_company.expireSessions();
        m_company.misbehave(
            {.path = "access_token", .form = {{"grant_type", "refresh_token"}}, .status = 400});
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn("huang.yijun");
        QVERIFY(m_app.isIn("Home") && m_pages.tap("電梯異音") && m_pages.tap("流程"));
        QVERIFY(m_pages.tap("開啟修繕平台") && m_app.asksForPassword());
        m_app.signIn("huang.yijun");
        QVERIFY(QTest::qWaitFor([this] { return isOpen(); }, RunningApp::patience));
        QVERIFY(m_app.web("!document.querySelector('select')").toBool());
    }

    void cleanupTestCase() { QVERIFY(m_app.quit()); }

private:
    static inline const QString restoring = "繼續填寫先前的內容？", leaving = "放棄已填寫的內容？",
                                mayBeSent = "這些內容可能尚未送出，離開後將無法復原。",
                                unsent = "內容尚未送出，離開後將無法復原。";

    bool restores()
    {
        return m_pages.answer(restoring, "繼續填寫") &&
               QTest::qWaitFor([this] { return text() == "水塔仍有滲漏"; }, RunningApp::patience);
    }
    // "Close" asks with this text, and the user stays.
    bool staysWith(const QString &question)
    {
        return m_pages.shows(question) && m_pages.answer(leaving, "取消");
    }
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
    void closePage()
    {
        QVERIFY(m_app.tap("Close"));
        QVERIFY(m_app.isGone("WebView") && m_app.isGone("LoadingPanel"));
    }
    void type(const QString &text, const QString &field = "textarea")
    {
        const auto types = [&] {
            click(placeOf(field).center());
            return !m_app.ask({{"do", "type"}, {"text", text}}).isEmpty();
        };
        QVERIFY(QTest::qWaitFor(types, RunningApp::patience));
    }
    // Waits until the page with the variable "isOld" is replaced. The app only knows the status of a page
    // once it has loaded everything.
    bool isNextVisible()
    {
        const auto isVisible = [this] {
            return m_app
                .web("!window.isOld && document.readyState === 'complete' &&"
                     "performance.getEntriesByType('paint').length > 0")
                .toBool();
        };
        return QTest::qWaitFor(isVisible, RunningApp::patience);
    }
    // Sends the form. The platform doesn't accept it, and answers with this page.
    void answerText(int status, const std::string &html)
    {
        m_company.misbehave(
            {.form = {{"note", "水塔仍有滲漏"}}, .early = true, .status = status, .html = html});
        m_app.web("isOld = true; document.querySelector('form button').click()");
        QVERIFY(isNextVisible());
        m_company.behave();
        QTest::qWait(500 * slowness); // nobody goes on before they have seen the page
    }
    bool choose(const QString &entry)
    {
        click(placeOf("select").center());
        return m_pages.choose(entry);
    }
    // Opens this form, whose list fills in a text, corrects that, and sends it in vain.
    void refuseOnce(const std::string &form)
    {
        openPage("檢視驗收單");
        m_form = {.path = "validate", .early = true, .status = 200, .html = form};
        m_company.misbehave(m_form);
        m_app.web("location.reload()");
        QTRY_COMPARE_WITH_TIMEOUT(text(), "", RunningApp::patience);
        QVERIFY(QTest::qWaitFor([this] { return choose("乙"); }, RunningApp::patience));
        QTRY_COMPARE_WITH_TIMEOUT(text(), "範本", RunningApp::patience);
        m_app.web("document.querySelector('textarea').value = ''");
        type("漏水");
        type("123-456", "#phone");
        for (const char *tick : {"#all", "#second", "#bad"}) {
            if (m_app.web("!!document.querySelector('" + QString(tick) + "')").toBool())
                click(placeOf(tick).center());
        }
        sendInVain();
    }
    // A tick sends the form. The platform refuses it, and the view returns to it.
    void sendInVain()
    {
        m_company.behave();
        m_company.misbehave(
            {.path = "validate", .form = {{"note", "漏水"}}, .times = 1, .early = true, .status = 413});
        m_company.misbehave(m_form);
        click(placeOf("[name=done]").center()); // sends the form
        QTRY_COMPARE_WITH_TIMEOUT(text(), "none", RunningApp::patience);
        QVERIFY(m_app.tap("Close") && staysWith(mayBeSent));
        QTRY_COMPARE_WITH_TIMEOUT(text(), "漏水", RunningApp::patience);
    }
    QString text() { return m_app.web("document.querySelector('textarea')?.value").toString("none"); }
    DB_Rsc_Validate request()
    {
        const auto pause = m_company.pause();
        return *m_company.tables().find<DB_Rsc_Validate>(m_request);
    }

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
        const double scale = std::min(m_window.width() / width, m_window.height() / height);
        const QPointF begin((m_window.width() - width * scale) / 2, (m_window.height() - height * scale) / 2);
        return {begin + canvas.topLeft() * scale, canvas.size() * scale};
    }
    void move(QPointF place)
    {
        m_app.xdotool({"mousemove", QString::number(qRound(place.x())), QString::number(qRound(place.y()))});
    }
    void click(QPointF place, int button = 1)
    {
        move(place);
        m_app.xdotool({"click", QString::number(button)});
    }

    PracticeCompany m_company;
    Outside m_outside;
    RunningApp m_app{"1200x2600x24"};
    Pages m_pages{m_app};
    QSize m_window;
    QPointF m_assign; // the button below the list of vendors
    int m_report = 0, m_request = 0;
    Fault m_form; // which the platform shows instead of its own
};

QTEST_GUILESS_MAIN(tst_PortalPages)
#include "tst_PortalPages.moc"
