/*
 * Drives a running app through its pages against a practice server, then checks what the server
 * holds, which requests it got and what the app shows. The tests share one server, one app and
 * three photos, and run in the order of their declaration: the first leaves the report 地下室漏水 on
 * the server, and the two reply tests work on it. A test opens a form with write() or openReply(),
 * fills it in and confirms, then compares the result through sent(), lastSent() or expectReport().
 * Titles differ between tests, because sent() finds reports by title.
 */
#include "Pages.h"
#include "SentFields.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QtTest>

// A manager's repair reports, with and without a signal, with a full disk, and with changes by others.
class tst_Reports : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        for (const QString &name : {QString("leak"), QString("wall"), QString("floor")}) {
            QImage photo(640, 480, QImage::Format_RGB32);
            // The hue follows the number of photos so far, which gives 0, 100 and 200. The files
            // thus differ in content, so a mix-up shows when contents are compared.
            photo.fill(QColor::fromHsv(int(m_photos.size()) * 100, 200, 200));
            m_photos << m_folder.filePath(name + ".png");
            QVERIFY(photo.save(m_photos.last()));
        }
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
    }
    void init()
    {
        // This init() takes the place of the one in Steps, which therefore has to be called here.
        Steps::init();
        m_company.behave();
        // aFullDisk() expects a single request to api-create-rsc-post although earlier tests send
        // several, so the record of requests has to start afresh for each test.
        m_company.forget();
    }
    void cleanup()
    {
        Steps::cleanup();
        // Qt Test calls cleanup() after a failed test too, so a failure also leaves a picture
        // under the test's name.
        m_app.shot(QTest::currentTestFunction());
    }

    void aReportWithoutASignalArrivesOnce()
    {
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        write("地下室漏水");
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photos[0]));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 1, m_photos[1]));
        QVERIFY(m_pages.tap("確認"));
        QVERIFY(m_pages.shows("離線提報"));
        QVERIFY(m_pages.cards().first().contains("地下室漏水"));
        // Read before the kill, so that the comparison at the end covers what survived the
        // restart.
        const QList<QByteArray> kept = m_app.photosToSend();
        QCOMPARE(kept.size(), 2);

        m_app.kill();
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home"));
        QVERIFY(m_pages.shows("離線提報"));
        // The server answers normally again only after the restarted app has shown the report as
        // offline. The card seen before this line therefore comes from what the device has kept.
        m_company.behave();
        m_pages.pull();
        QVERIFY(m_app.shows("完成同步!", 60));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.shows("地下室漏水"));
        QVERIFY2(m_pages.cards().first().contains("新件"), qPrintable(m_pages.cards().first()));
        // The report was tried before the kill and is tried again by the sync. A duplicate would
        // make this 2.
        QCOMPARE(sent("地下室漏水").size(), 1);
        QList<QByteArray> arrived = m_company.photos().sent().values();
        // values() follows the order of the keys, not of the contents, so the photos are sorted
        // before they are compared. This relies on photosToSend() giving them in ascending order
        // as well.
        std::ranges::sort(arrived);
        QVERIFY(arrived == kept);
    }

    // A reply that can't be sent is visible to its author, who can delete it. The next reply is sent. No card
    // is left if the server has refused what was deleted.
    void aReplyThatCannotBeSent()
    {
        {
            // The pause has its own block so that it ends before the app syncs below. sent() takes
            // another pause inside it, so pauses must be able to nest.
            const auto pause = m_company.pause();
            for (const int vendor : {41, 58}) {
                DB_Rsc_Vendor_Mapping mapping;
                mapping.rsc_id = sent("地下室漏水").value(0).id;
                mapping.assigned_company_id = vendor;
                m_company.tables().add(mapping);
            }
        }
        m_pages.pull();
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.tap("地下室漏水") && m_pages.tap("留言板"));
        m_company.misbehave({.path = "api-create-rsc-post", .early = true, .status = 500});
        reply("明天早上處理");
        QVERIFY(m_app.shows("已儲存在此裝置\n傳送失敗，請重新同步"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        const QStringList bubble = m_app.texts("Home/Page");
        const QString all = bubble.join('\n');
        for (const QString text : {"明天早上處理", "公開訊息", "永盛機電工程", "大安消防設備"})
            QVERIFY2(all.contains(text), qPrintable(text + " is missing in\n" + all));
        QVERIFY(!m_app.seen("UIThumb").isEmpty());

        QVERIFY(m_pages.tap("DelBTN") && m_pages.accept("刪除留言?"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        m_company.behave();
        // cleanupTestCase() later checks that 太短 from this answer is not in the app's output.
        m_company.misbehave({.path = "api-create-rsc-post",
                             .early = true,
                             .status = 422,
                             .text = R"({"message":"「下午處理」太短"})"});
        reply("下午處理");
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.tap("DelBTN") && m_pages.accept("刪除留言?"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        m_company.behave();
        reply("已經修好", "對住戶隱藏");
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.shows("已經修好"));
        // value(0) gives an empty string if no text has the address, so the check below fails
        // instead of reading past the end.
        const QString head = m_app.texts("Home/Page").filter("desk@qingyan.example").value(0);
        const QString today = m_company.tables().now().toString(u"yyyy-MM-dd");
        QVERIFY2(head.contains(today) && head.contains("對住戶隱藏"), qPrintable(head));
        // Both deleted replies must be missing on the server, the one answered with 500 and the
        // one answered with 422.
        QCOMPARE(replies(), QStringList("已經修好"));
        // There is no comma between the last two literals, so they join into one expected field
        // with both vendors. The reply's photo is followed by two blanks, while a report's list is
        // expected as just ["photo"].
        expectSent(m_company, "RscPost",
                   {"reply_to=" + QString::number(sent("地下室漏水").value(0).id), "comid=27",
                    "p_from=青簷物業管理", "p_name=林淑芬", "p_userid=lin.shufen",
                    "p_email=desk@qingyan.example", "f_title=地下室漏水", "f_content=已經修好", "pics=photo",
                    R"(pics=["photo","",""])", "f_type=2", "p_type=9",
                    R"(tags={"role":0,"name":"永盛機電工程","id":null},)"
                    R"({"role":0,"name":"大安消防設備","id":null})"});
        QVERIFY(m_pages.goBack() && m_app.rests(1));
        QCOMPARE(m_app.texts("Notification"), QStringList());
    }

    void nothingInAReplyIsLostSilently()
    {
        // Taps repeatedly, because the sheet ignores taps while it rises.
        const auto isLeft = [this] {
            m_app.ask({{"do", "tap"}, {"path", "ReplyPanel/Body/Safe/Room/Head/Cancel"}});
            // Waiting ends either when the panel has closed or when a dialog asks first. The
            // callers check afterwards which of the two it was.
            return m_app.node("ReplyPanel").isEmpty() || !m_app.node("Dialog").isEmpty();
        };
        const auto leave = [&] { return QTest::qWaitFor(isLeft, RunningApp::patience); };
        QVERIFY(m_pages.tap("地下室漏水") && m_pages.tap("留言板"));
        openReply();
        QVERIFY(m_pages.addPhoto("UIPhotoPickerItem", 0, m_photos[2]));
        QVERIFY(m_pages.tap("Reset") && m_pages.accept("清除圖片"));
        QVERIFY(leave() && m_app.isGone("ReplyPanel")); // the reply is empty again, so nothing is asked
        // Each entry fills in one kind of input on its own, so a kind that doesn't count as
        // content would show up as a panel that closes without asking.
        const QList<std::function<bool()>> inputs{
            [this] { return m_pages.fill("內容", "明天早上處理"); },
            [this] { return m_pages.addPhoto("UIPhotoPickerItem", 0, m_photos[2]); },
            [this] { return mention("永盛機電工程"); }};
        for (const auto &enter : inputs) {
            openReply();
            QVERIFY(enter());
            // Declining keeps the panel and its content, so the second attempt to leave must ask
            // again.
            QVERIFY(leave() && m_pages.answer("放棄已填寫的內容？", "取消"));
            QVERIFY(leave() && m_pages.accept("放棄已填寫的內容？"));
            QVERIFY(m_app.isGone("ReplyPanel"));
        }
        QVERIFY(m_pages.goBack());
    }

    void onBehalfOfAResident()
    {
        write("浴室天花板滴水");
        QVERIFY(m_pages.pick("一般提報", "物業管理代發事項"));
        QVERIFY(m_pages.pick("性別", "先生"));
        QVERIFY(m_pages.fill("電子信箱", ".tw")); // is added to the resident's address
        QVERIFY(m_pages.fill("聯單號碼", "T-108") && m_pages.pick("領域", "私領域"));
        QVERIFY(m_pages.pick("售服速別", "優先") && m_pages.fill("處理天數", "5"));
        QVERIFY(m_pages.fill("聯絡人", "許先生") && m_pages.fill("聯絡人電話", "0921-555-018"));
        QVERIFY(m_pages.fill("狀況地點", "主臥浴室"));
        // The photo goes into the second cell while the first stays empty, yet the expected list
        // is ["photo"] without a blank in front.
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 1, m_photos[0]));
        // The next four inputs end up in one field, f_accordance: 委員會決議, 5, 3月份 and 2 become the
        // lines 依第 5 屆, 3月份 and 第 2 次委員會決議.
        QVERIFY(m_pages.pick("發布依據", "委員會決議"));
        QVERIFY(m_pages.fill("依第", "5"));
        QVERIFY(m_pages.pick("月份", "3月份"));
        QVERIFY(m_pages.fill("第", "2"));
        QVERIFY(m_pages.tap("抄送給") && m_pages.tick("周永盛") && m_pages.tick("柯潔儀") &&
                m_pages.goBack());
        QVERIFY(m_pages.tap("確認"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QTRY_COMPARE_WITH_TIMEOUT(sent("浴室天花板滴水").size(), 1, RunningApp::patience);

        expectReport({"p_from=A棟 3樓",
                      "p_name=許雅婷",
                      "p_userid=9011",
                      "p_gender=1",
                      "p_email=yating.hsu@mail.example.tw",
                      "post_by_agent=1",
                      "dorel_agent=true",
                      "p_ticketid=T-108",
                      "f_type=3",
                      "f_title=浴室天花板滴水",
                      "f_place=主臥浴室",
                      "contact_user=許先生",
                      "contact_phone=0921-555-018",
                      "pics=photo",
                      R"(pics=["photo"])",
                      "speed_code=S2",
                      "speed_name=優先",
                      "speed_processing_days=5",
                      "except_holiday=1",
                      "f_accordance=依第 5 屆\n3月份\n第 2 次委員會決議",
                      R"(email_cc_save=["hello@jieyi.example","service@yongsheng.example"])"});
        // This date depends on the clock, so it is checked apart from the fixed values. Five days
        // were entered; 4.9 leaves 0.1 day, or 2.4 hours, for the time that the steps have taken.
        // A later date passes too.
        const auto due = DateTime::parse(lastSent("scheduled_completion_date"));
        QVERIFY(due && *due > DateTime::now().addDays(4.9));

        QVERIFY(m_pages.open("浴室天花板滴水"));
        QVERIFY(m_pages.shows("hello\nhello@jieyi.example\nservice\nservice@yongsheng.example"));
        QVERIFY(m_pages.goBack());
    }

    void onBehalfOfACustomer()
    {
        write("陽台門卡住");
        QVERIFY(m_pages.pick("一般提報", "客戶關係代發事項"));
        QVERIFY(m_pages.pick("住戶", "A棟 11樓") && m_pages.pick("姓名", "簡秀琴(指定人)"));
        QVERIFY(m_pages.pick("是否避開六日", "否"));
        QVERIFY(m_pages.tap("確認"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QTRY_COMPARE_WITH_TIMEOUT(sent("陽台門卡住").size(), 1, RunningApp::patience);
        // The test enters no contact, phone or speed, so the form itself has to supply 簡秀琴,
        // 0933-608-217 and S1 with 1 day. The suffix (指定人) is part of the choice on the screen,
        // but not of the name that is sent.
        expectReport({"p_from=A棟 11樓", "p_name=簡秀琴", "p_userid=9028", "p_email=hsiuchin@mail.example",
                      "p_type=100", "post_by_agent=2", "crm_agent=true", "f_type=104", "f_title=陽台門卡住",
                      "contact_user=簡秀琴", "contact_phone=0933-608-217", "speed_code=S1", "speed_name=緊急",
                      "speed_processing_days=1"});
    }

    void othersDisturbAForm()
    {
        write("頂樓積水");
        QVERIFY(m_pages.tap("抄送給") && m_pages.tick("周永盛") && m_pages.tick("柯潔儀"));
        // Two recipients are ticked and one is removed, which leaves the single address that is
        // counted after sending.
        QVERIFY(m_pages.tap("Trash") && m_pages.accept("從收件人清單移除？"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.goBack());
        // Read before the message is pushed. The later check asks for more than this number,
        // because a fixed one would depend on the earlier tests.
        const int before = m_app.unread();
        const DB_Rsc_Post known = m_company.tables().all<DB_Rsc_Post>(27).first();
        {
            const auto pause = m_company.pause();
            const std::string report = std::to_string(known.id);
            m_company.push().write("lin.shufen",
                                   {{"title", "有人回覆"},
                                    {"body", ""},
                                    {"extra", {{"id", report}, {"type", "post"}, {"comid", "27"}}}});
        }
        m_app.ask({{"do", "notify"}, {"text", "有人回覆"}});
        QVERIFY(m_app.shows("您有新訊息"));
        QVERIFY(m_pages.tap("確認"));
        QTRY_COMPARE_WITH_TIMEOUT(sent("頂樓積水").size(), 1, RunningApp::patience);
        // The message came while the form was open. The text and the remaining recipient must be
        // sent all the same.
        QCOMPARE(lastSent("f_content"), "水從牆角滲出。");
        // Text that isn't a JSON array gives an empty array here, so it fails the comparison with
        // size 0.
        QCOMPARE(QJsonDocument::fromJson(lastSent("email_cc_save").toUtf8()).array().size(), 1);
        QVERIFY(m_app.isGone("LoadingPanel"));

        QTRY_VERIFY_WITH_TIMEOUT(m_app.unread() > before, RunningApp::patience);
        m_app.openMessages();
        QVERIFY(m_app.tap("有人回覆"));
        QVERIFY(m_app.isGone("MessagePanel"));
        QVERIFY(m_pages.shows("修繕內容") && m_pages.shows(known.f_title));
        QVERIFY(m_pages.goBack());
    }

    // The user collects a facility, which fills in the place of their report, and then another one in a
    // region whose pages are recreated twice meanwhile. The report keeps its content, but not the first
    // facility, which they remove again.
    void aHalfWrittenReport()
    {
        // at() needs two matching facilities. Their order must also be that of the cells in the
        // app, because cell 0 is taken for the first one and cell 1 for the second.
        const DB_Facility first = extinguishers().at(0), second = extinguishers().at(1);
        const auto openExtinguisher = [this](int number) {
            return m_app.tap("資產設備") && m_pages.open("乾粉滅火器") &&
                   m_pages.tap("UIFacilityCell", number) && m_pages.shows("設備資訊");
        };
        QVERIFY(openExtinguisher(0));
        QVERIFY(m_pages.tap("設備列表_加入菜籃") && m_pages.goBack() && m_pages.goBack());
        QVERIFY(m_app.tap("修繕"));
        write("機房有異味");
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photos[0]));
        QVERIFY(m_app.tap("資產設備") && m_app.isAt("資產設備"));
        m_pages.pull();
        QVERIFY(m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        QVERIFY(openExtinguisher(1));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 2, m_photos[1]));
        QVERIFY(m_app.isGone("LoadingPanel") && m_pages.shows("設備資訊"));
        QVERIFY(m_pages.tap("設備列表_加入菜籃") && m_pages.goBack() && m_pages.goBack());
        QVERIFY(m_app.tap("修繕") && m_app.tap("加入"));
        QVERIFY(m_pages.shows("機房有異味") && m_pages.shows("設備資訊 (2)"));
        // Removing the first facility doesn't undo the place it has filled in: f_place is expected
        // from the first, equips from the second alone.
        QVERIFY(m_pages.tap("Button1") && m_pages.accept("刪除設備?") && m_pages.shows("設備資訊 (1)"));

        // Declining must leave the form complete, since it is sent right afterwards.
        QVERIFY(m_pages.tap("Back") && m_pages.answer("放棄已填寫的內容？", "取消"));
        QVERIFY(m_pages.tap("確認"));
        QTRY_COMPARE_WITH_TIMEOUT(sent("機房有異味").size(), 1, RunningApp::patience);
        QVERIFY(m_app.isGone("LoadingPanel"));
        expectReport({"p_from=青簷物業管理", "p_name=林淑芬", "p_userid=lin.shufen",
                      "p_email=lin.shufen@qingyan.example", "p_type=1", "f_type=2", "f_title=機房有異味",
                      QString("f_place=棟別:%1\n樓層:%2\n區域:%3\n梯:%4\n位置:%5\n")
                          .arg(first.buildno, first.floor, first.area, first.stair, first.pos),
                      "pics=photo", R"(pics=["photo"])", "equips=[" + QString::number(second.seq) + ']',
                      "speed_code=S1", "speed_name=緊急", "speed_processing_days=1", "except_holiday=1"});
        QVERIFY(m_pages.shows("新提報"));
    }

    void aFullDisk()
    {
        write("樓梯間燈不亮");
        m_app.fillDisk(true);
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photos[2]));
        QVERIFY(m_app.shows("照片儲存失敗"));
        // The cells must still be there after the failure, because the photo is added to cell 0
        // again below.
        QCOMPARE(m_app.seen("UIPhotoCell").size(), 3);
        QVERIFY(m_pages.tap("確認"));
        QVERIFY(m_app.shows("儲存失敗，請確認裝置空間後再試一次"));
        QVERIFY(m_pages.shows("樓梯間燈不亮"));
        m_app.fillDisk(false);
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photos[2]));
        QVERIFY(m_pages.tap("確認"));
        // A second tap right after the first. Its answer is ignored, because the button may be
        // gone by now; what counts is that one report arrives.
        m_app.ask({{"do", "tap"}, {"text", "確認"}});
        QVERIFY(m_pages.shows("新提報"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QCOMPARE(sent("樓梯間燈不亮").size(), 1);
        // sent() looks at the tables alone. This also notices a second request that left no second
        // report there.
        QCOMPARE(m_company.paths().filter("api-create-rsc-post").size(), 1);
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
        // The name and the place belong to the resident in onBehalfOfAResident(), and 太短 to the
        // refusal in aReplyThatCannotBeSent(). Without those tests this loop proves nothing.
        for (const char *secret : {"許雅婷", "A棟 3樓", "太短"})
            QVERIFY(!m_app.output().contains(secret));
    }

private:
    void openReply()
    {
        const auto opens = [&] { // the loading panel may cover the button
            return m_pages.tap("UIStatusBarItem_Icon", 0) && !m_app.node("ReplyPanel").isEmpty();
        };
        QVERIFY(QTest::qWaitFor(opens, RunningApp::patience));
    }
    // Returns a bool so that it can be joined with && and serve as one of the inputs in
    // nothingInAReplyIsLostSilently(). It waits until TagPanel is gone, so that the panel isn't in
    // the way of the next step.
    bool mention(const QString &who)
    {
        return m_pages.tap("標註") && m_pages.tick(who) &&
               !m_app.ask({{"do", "tap"}, {"path", "TagPanel/Body/Safe/Room/Head/Close"}}).isEmpty() &&
               m_app.isGone("TagPanel");
    }
    // Fills in a complete reply and returns once the panel has closed. That says nothing about the
    // server, because the panel closes after an answer of 500 or 422 too. Callers check the
    // outcome.
    void reply(const QString &text, const QString &visibility = "公開訊息")
    {
        openReply();
        QVERIFY(m_pages.fill("內容", text) && m_pages.tap(visibility));
        QVERIFY(m_pages.fill("電子信箱", "desk@qingyan.example"));
        QVERIFY(mention("永盛機電工程") && mention("大安消防設備"));
        QVERIFY(m_pages.addPhoto("UIPhotoPickerItem", 0, m_photos[2]));
        QVERIFY(m_pages.tap("送出") && m_pages.accept("新增留言"));
        QVERIFY(m_app.isGone("ReplyPanel"));
    }
    // Takes the threadid of the report and collects the posts that have it as their parent_id,
    // without deleted ones. The text comes from the JSON in extra.
    QStringList replies()
    {
        const auto pause = m_company.pause();
        const QString thread = sent("地下室漏水").value(0).threadid;
        QStringList texts;
        for (const DB_Rsc_Post &post : m_company.tables().all<DB_Rsc_Post>(27)) {
            if (post.parent_id == thread && !post.is_del)
                texts << QJsonDocument::fromJson(post.extra.toUtf8())["f_content"].toString();
        }
        return texts;
    }
    // A field of the last report or reply that the server has accepted.
    QString lastSent(const QString &name)
    {
        // Later requests overwrite earlier ones, so the last accepted one wins. Without one, the
        // result is empty.
        QString value;
        for (const SeenRequest &request : m_company.requests()) {
            if (request.path.endsWith("api-create-rsc-post") && request.accepted)
                value = request.field("RscPost[" + name + ']');
        }
        // Decodes sequences such as %20, but leaves a + as it is.
        return QUrl::fromPercentEncoding(value.toUtf8());
    }
    // `others` is what the manager's reports don't have in common.
    void expectReport(const QStringList &others)
    {
        // f_content is the text from write(), so a test that calls expectReport() has to start its
        // form there and keep that text.
        const QStringList common{
            "comid=27",        "company_id=3",  "p_company_id=3",   "p_sponsor=lin.shufen",
            "write_at=林淑芬", "inh_visible=1", "PostAsAdmin=true", "f_content=水從牆角滲出。"};
        expectSent(m_company, "RscPost", common + others);
    }
    // Leaves the form open, so that the caller can add the rest and confirm.
    void write(const QString &title)
    {
        QVERIFY(m_pages.tap("新提報"));
        QVERIFY(m_pages.fill("修繕標題", title));
        QVERIFY(m_pages.fill("提報說明", "水從牆角滲出。"));
    }
    QList<DB_Rsc_Post> sent(const QString &title)
    {
        const auto pause = m_company.pause();
        QList<DB_Rsc_Post> reports = m_company.tables().all<DB_Rsc_Post>(27);
        // A reply is posted with its report's title as f_title, so the title alone could match
        // both. The empty parent_id tells the report apart.
        reports.removeIf([&](const DB_Rsc_Post &report) {
            return report.f_title != title || !report.parent_id.isEmpty();
        });
        return reports;
    }
    QList<DB_Facility> extinguishers()
    {
        const auto pause = m_company.pause();
        QList<DB_Facility> facilities = m_company.tables().all<DB_Facility>(27);
        facilities.removeIf([](const DB_Facility &facility) {
            return facility.name != "乾粉滅火器" || facility.is_del == "1" || facility.t_date.isSet();
        });
        return facilities;
    }
    // Members are destroyed in reverse order, so the photos' folder outlives the app and the
    // server.
    QTemporaryDir m_folder;
    QStringList m_photos;
    PracticeCompany m_company;
    RunningApp m_app;
    // Has to stay below m_app, from which it is built.
    Pages m_pages{m_app};
};

// QImage can fill and save pictures without a GUI application, so a plain QCoreApplication is
// enough.
QTEST_GUILESS_MAIN(tst_Reports)
#include "tst_Reports.moc"
