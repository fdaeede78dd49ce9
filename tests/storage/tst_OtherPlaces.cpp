/*
 * Sends work that waits outside the opened place, in another community or in the other module, as
 * part of an ordinary synchronisation. Each test usually saves work in community 27, opens 15 and
 * calls synchronise(), which returns the errors and reasons that a user would see. The requests
 * and rows at the server show what has arrived, and OtherPlaces::tried() leads to the databases in
 * which blocked work has left notices. The opened module is shared state: helpers that work in the
 * asset module switch to it and back to RSC.
 */
#include "storage/sync/OtherPlaces.h"

#include "NewReport.h"
#include "SharedRows.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/PhotoFiles.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// Records were saved without a connection in community 27. Since then, the user has opened community 15, and
// synchronises there.
class tst_OtherPlaces : public QObject, SharedRows {
    Q_OBJECT

private slots:
    void initTestCase() { listenToSignIn(); }

    void init()
    {
        begin();
        OAuthController::SetCOMID(27);
    }
    void cleanup()
    {
        OAuthController::Logout();
        end();
    }

    // Elsewhere, only the records are sent. A declined first download stays declined, and nothing is
    // requested if nothing waits.
    void theCurrentCommunityComesFirst()
    {
        saveReport("漏水");
        OAuthController::SetCOMID(15);
        // From here on, the recorded requests are those of the synchronisation under test.
        m_company->forget();
        QCOMPARE(synchronise(), QStringList());
        QCOMPARE(titled("漏水"), 1);
        // The opened community has been downloaded, not merely used as a starting point for the
        // other one.
        QVERIFY(DB_TableBase_rsc::I()->WasSynchronised());
        const QStringList paths = m_company->paths();
        // The report of the other community is created after the last download, so the opened one
        // is up to date first. These searches need a match of the whole path, hence the leading
        // ".*".
        QVERIFY(paths.indexOf(QRegularExpression(".*api-create-rsc-post")) >
                paths.lastIndexOf(QRegularExpression(".*api-download")));
        QCOMPARE(requestsOf("27", "api-download"), 0);
        m_company->forget();
        // Nothing waits any more, so the second run must not send a single request for community
        // 27.
        QCOMPARE(synchronise(), QStringList());
        QCOMPARE(requestsOf("27"), 0);
    }

    // A refused report doesn't prevent the other records from being sent. A step is applied to the stock that
    // others have changed meanwhile.
    void everythingElseArrives()
    {
        // Downloads community 27 first, so that there are rows to edit.
        TestDevice::synchronise();
        DB_Facility facility = *DB_TableBase_rsc::I()->GetItems<DB_Facility>()[3];
        facility.remark = "kept";
        db_inter::Save(facility);
        saveReport("漏水");
        const DB_Consumable soap = bookDelivery(5);
        // Others change the stock at the server while the delivery of 5 is still waiting on the
        // device.
        change<DB_Consumable>(soap.id, [](DB_Consumable &row) { row.inventory += 7; });
        OAuthController::SetCOMID(15);

        // The report fails with status 500, which must hold up neither the facility in the same
        // database nor the booking in the other module.
        m_company->misbehave({.path = "api-create-rsc-post", .early = true, .status = 500});
        QCOMPARE(synchronise(), QStringList("翠堤天廈：傳送失敗，請重新同步"));
        QCOMPARE(atServer<DB_Facility>(facility.seq)->remark, "kept");
        // The booking is sent as a step and not as a total. From a stock of 10, the others have
        // made 17 and the delivery makes 22; a total would have set it to 15.
        QCOMPARE(atServer<DB_Consumable>(soap.id)->inventory, soap.inventory + 12);
        QCOMPARE(all<DB_Consumable_Inventory_Log>().last().change_amount, 5);
        // With the server back to normal, the second run delivers the report, and does so once.
        m_company->behave();
        QCOMPARE(synchronise(), QStringList());
        QCOMPARE(titled("漏水"), 1);
    }

    // The remaining places aren't tried.
    void withoutAResponse_data()
    {
        QTest::addColumn<QString>("path");
        QTest::addColumn<QString>("told");
        QTest::addColumn<bool>("hasNews");
        // The server is silent at the very first step of the opened place, so nothing becomes up
        // to date and no other place is reached.
        QTest::newRow("here") << "api-get-synctime"
                              << "讀取失敗，請重新同步（伺服器沒有回應）" << false;
        // The opened place succeeds, and the silence starts at the first other place. The message
        // therefore begins with the name of that community.
        QTest::newRow("elsewhere") << "api-create-rsc-post"
                                   << "翠堤天廈：傳送失敗，請重新同步（伺服器沒有回應）" << true;
    }
    void withoutAResponse()
    {
        QFETCH(QString, path);
        QFETCH(bool, hasNews);
        saveReport("漏水");
        // Gives the asset module something to send as well. It would be the next place, and the
        // last check shows that it isn't asked.
        db_inter::Save(*std::make_unique<DB_Consumable>());
        OAuthController::SetCOMID(15);
        m_company->misbehave({.path = path.toStdString(), .early = true, .silent = true});
        MainSetting::SilentSeconds = 2; // longer than a response takes, even on a busy machine
        // The setting is global. The guard also restores it when a failed check leaves the
        // function early, so the other tests don't run with 2 seconds.
        const auto restore = qScopeGuard([] { MainSetting::SilentSeconds = 60; });
        m_company->forget();
        QTEST(synchronise().join('|'), "told");
        QCOMPARE(DB_TableBase_rsc::I()->WasSynchronised(), hasNews);
        // One attempt if the silence is elsewhere, and none if it is here: the request isn't
        // repeated within a run.
        QCOMPARE(m_company->paths().filter("api-create-rsc-post").size(), int(hasNews));
        QCOMPARE(m_company->paths().filter("inventory/index.php?r=v1/sync"), QStringList());
    }

    // Each row gives work that the server can't accept any more, the message for it with * for a
    // name, and whether the next synchronisation reports it again.
    void whatCantBeSent_data()
    {
        QTest::addColumn<std::function<void()>>("work");
        QTest::addColumn<QString>("told");
        QTest::addColumn<bool>("staysBlocked");
        const auto row = [](const char *name, const std::function<void()> &work, const QString &told,
                            bool staysBlocked) { QTest::newRow(name) << work << told << staysBlocked; };
        const auto describe = [this] {
            DB_Rsc_Equip line = *DB_TableBase_rsc::I()->GetItems<DB_Rsc_Equip>()[0];
            line.e_desc = "有異音";
            db_inter::Save(line);
            // Deletes the line at the server after the user has edited it, so the edit has no row
            // to go to.
            change<DB_Rsc_Equip>(line.id, [](DB_Rsc_Equip &row) { row.is_del = 1; });
        };
        row("blocked", describe, "翠堤天廈：「*」已被刪除，您的紀錄未送出", true);
        // The delivery is booked first, and then its consumable is removed from the server.
        const auto book = [this] { remove<DB_Consumable>(bookDelivery(5).id); };
        row("blocked in the other module", book, "翠堤天廈 資產管理：「*」已被刪除，您的紀錄未送出", true);
        const auto overtaken = [this] {
            const auto reports = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Post>();
            // Needs a new report that isn't a reply. The result is used without a check, so the
            // shared rows must contain one.
            const auto report = *std::ranges::find_if(reports, [](const auto &each) {
                return each->f_statusE() == DB_Rsc_Post::f_statusEnum::新件 && each->parent_id.isEmpty();
            });
            inter_DB_Rsc_Post(report).Delete();
            // Someone starts to work on the report before the deletion is sent, so the deletion is
            // dropped and the user is told.
            change<DB_Rsc_Post>(report->id,
                                [](DB_Rsc_Post &row) { row.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行); });
        };
        row("discarded", overtaken, "翠堤天廈：「*」已有人處理，您的「刪除提報文件」未送出", false);
        const auto photograph = [] {
            // The path is given without writing a file, so the photo is missing from the start.
            DB_Rsc_Post_NewPost report = newReport("漏水", {PhotoFiles::newPosts() + "lost.jpg"});
            db_inter::Save(report);
        };
        row("without a lost photo", photograph, "翠堤天廈：照片遺失，未能送出，請重新拍攝", false);
    }
    void whatCantBeSent()
    {
        QFETCH(std::function<void()>, work);
        QFETCH(QString, told);
        QFETCH(bool, staysBlocked);
        TestDevice::synchronise();
        work();
        OAuthController::homeType = OAuthController::RSC;
        OAuthController::SetCOMID(15);
        // The expression is anchored, so the message has to match as a whole and nothing may
        // follow it.
        const QRegularExpression expected(QRegularExpression::wildcardToRegularExpression(told));
        // The first run always tells something. The second repeats it for blocked work, and is
        // silent if the matter was settled by the first.
        for (const bool isTold : {true, staysBlocked}) {
            const QString now = synchronise().join('|');
            QVERIFY2(isTold ? expected.match(now).hasMatch() : now.isEmpty(), qPrintable(now));
        }
        const auto places = OtherPlaces::tried();
        QCOMPARE(places.size(), 1);
        QVERIFY(told.startsWith(places[0].name));
        // Work that was dropped leaves a notice too, so the user can still read about it later.
        QCOMPARE(BlockedWork(*places[0].database).notices().size(), 1);
        // Back in community 27, its databases are no longer another place, and the list is empty.
        OAuthController::SetCOMID(27);
        QCOMPARE(OtherPlaces::tried().size(), 0);
    }

    // Each synchronisation ends with the text of the card that appeared after the first one.
    void aPhotoWithoutAFreePlace()
    {
        // Here the other place is the asset module of the same community, so the message starts
        // with the name of the module alone.
        OAuthController::homeType = OAuthController::AST;
        TestDevice::synchronise(DB_TableBase_ast::I());
        const int id = DB_TableBase_ast::I()->GetItems<DB_Asset>()[0]->id;
        // The user's photo is meant for a place that others fill before it is sent.
        inter_DB_Asset::GetById(id)->UploadFacilityPic(1, "mine");
        change<DB_Asset>(id, [](DB_Asset &asset) { asset.property_photo = "theirs"; });
        OAuthController::homeType = OAuthController::RSC;
        for (int run = 0; run < 2; ++run) {
            const QStringList told = synchronise();
            // The card appears once and isn't repeated by the second run, while the result of the
            // synchronisation contains its text both times.
            QCOMPARE(m_told.size(), 1);
            QVERIFY(m_told[0].contains("的照片已滿"));
            QCOMPARE(told, QStringList("資產管理：" + m_told[0]));
        }
    }

    void whatWasBlockedIsTriedAgain()
    {
        TestDevice::synchronise();
        DB_Rsc_Equip line = *DB_TableBase_rsc::I()->GetItems<DB_Rsc_Equip>()[0];
        line.e_desc = "有異音";
        db_inter::Save(line);
        change<DB_Rsc_Equip>(line.id, [](DB_Rsc_Equip &row) { row.is_del = 1; });
        // This run blocks the edit, because the line is deleted at the server.
        TestDevice::synchronise();
        OAuthController::SetCOMID(15);
        change<DB_Rsc_Equip>(line.id, [](DB_Rsc_Equip &row) { row.is_del = 0; });
        // The line exists again, and the blocked edit is sent from the other community without any
        // action by the user.
        QCOMPARE(synchronise(), QStringList());
        QCOMPARE(atServer<DB_Rsc_Equip>(line.id)->e_desc, "有異音");
    }

    // The user has lost the right to the other community, which the app only learns from this
    // synchronisation.
    void aCommunityOfEarlier()
    {
        OAuthController::Logout();
        QVERIFY(TestDevice::signIn(m_company->codeFor("chen.zhihao")));
        // Puts community 15 into the stored rights, as if this user still had it from earlier. The
        // server knows nothing of such a right.
        OAuthController::UserSettingInstance().RSC_COMs.insert(15, "松濤苑");
        OAuthController::SetCOMID(15);
        DB_Rsc_Post_NewPost report = newReport("漏水");
        report.comid = "15";
        db_inter::Save(report);
        OAuthController::SetCOMID(27);
        m_company->forget();
        for (int run = 0; run < 2; ++run)
            QCOMPARE(synchronise(), QStringList("您沒有「松濤苑」的權限"));
        // The new rights have to be read before the other places are tried, otherwise a request
        // for community 15 would be seen.
        QCOMPARE(requestsOf("15"), 0);
        // The work isn't lost: its notice is kept in the database of community 15, although 27 is
        // open.
        QCOMPARE(BlockedWork(*DB_TableBase_rsc::In(15)).notices().size(), 1);
    }

    // The next start opens another community. What others have changed meanwhile is kept once the right is
    // back.
    void aLostRight_data()
    {
        QTest::addColumn<QStringList>("modules");
        QTest::addColumn<QString>("told");
        QTest::addColumn<QStringList>("blocked"); // a part of each message
        // The report has a title and a text, so its part covers both lines. The parts of the round
        // and the booking are the beginnings of their descriptions.
        const QString report = "漏水\n地下二樓", round = "巡檢: ", booking = "進貨 5";
        // If all modules are withdrawn, the message names just the community. Otherwise it names
        // the module as well, and the work of the remaining module still has to arrive.
        QTest::newRow("all modules") << QStringList{"rsc", "dorel", "inventory"} << "您沒有「翠堤天廈」的權限"
                                     << QStringList{report, round, booking};
        QTest::newRow("repairs") << QStringList{"rsc", "dorel"} << "您沒有「翠堤天廈 修繕售服」的權限"
                                 << QStringList{report, round};
        QTest::newRow("assets") << QStringList{"inventory"} << "您沒有「翠堤天廈 資產管理」的權限"
                                << QStringList{booking};
    }
    // Work waits in both modules when the right is withdrawn. First, the work of the withdrawn
    // modules is blocked with a reason and the rest is sent. Then the right returns, and what was
    // blocked has to arrive exactly once, on top of what others have done meanwhile.
    void aLostRight()
    {
        QFETCH(QStringList, modules);
        QFETCH(QString, told);
        QFETCH(QStringList, blocked);
        TestDevice::synchronise();
        const DB_Consumable soap = bookDelivery(5);
        change<DB_Consumable>(soap.id, [](DB_Consumable &row) { row.inventory += 7; });
        saveReport("漏水", "地下二樓");
        const QString round = walkRound("漏洩");
        saveReport("異音"); // by a colleague on the same device
        // Reassigns the waiting report to another account. It must not appear among this user's
        // blocked work, but has to arrive in the end.
        DB_TableBase_rsc::I()->Execute(R"(update "DB_NewData" set "Account" = 'chen.zhihao' )"
                                       R"(where "Content" like '%異音%')");
        m_company->withdraw("lin.shufen", 27, modules);
        start();
        // Without its right to repairs, the app leaves community 27 for 15. If just the assets are
        // withdrawn, it stays in 27, so the next line opens 15 in either case.
        QCOMPARE(OAuthController::COMID(), modules.contains("rsc") ? 15 : 27);
        OAuthController::SetCOMID(15);

        for (int run = 0; run < 2; ++run) {
            QCOMPARE(synchronise(), QStringList(told));
            const QStringList messages = blockedWork();
            QCOMPARE(messages.size(), blocked.size());
            for (const QString &work : blocked) {
                const QStringList found = messages.filter(work);
                // Each message starts with the reason on a line of its own, followed by the work.
                // One match per part also shows that the second run hasn't added copies.
                QVERIFY2(found.size() == 1 && found[0].startsWith(told + '\n'),
                         qPrintable(messages.join('|')));
            }
        }
        QCOMPARE(titled("漏水"), blocked.contains("漏水\n地下二樓") ? 0 : 1);
        // While the booking is blocked, the stock has changed by the others' 7. If the assets are
        // still permitted, the delivery of 5 is included, which makes 12.
        QCOMPARE(atServer<DB_Consumable>(soap.id)->inventory,
                 soap.inventory + (blocked.contains("進貨 5") ? 7 : 12));

        // An empty list withdraws nothing, which gives back the rights taken above. The app learns
        // of it at the next start.
        m_company->withdraw("lin.shufen", 27, {});
        start();
        OAuthController::SetCOMID(15);
        QCOMPARE(synchronise(), QStringList());
        QCOMPARE(blockedWork(), QStringList());
        QCOMPARE(titled("漏水"), 1);
        QCOMPARE(titled("異音"), 1);
        QCOMPARE(atServer<DB_Patrol_Check_Log>(round)->cause, "漏洩");
        // The delivery is added to the current stock, so the others' 7 survive: 7 and 5 make 12.
        QCOMPARE(atServer<DB_Consumable>(soap.id)->inventory, soap.inventory + 12);
    }

    // After a sign-in, the server of the other module doesn't respond. The user may still have their rights.
    void unknownRights()
    {
        bookDelivery(5);
        OAuthController::Logout();
        // Fails all requests to the asset module, including those that would tell the rights in
        // it.
        m_company->misbehave({.path = "inventory/", .status = 500});
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        QCOMPARE(synchronise(), QStringList());
        // A missing answer isn't a refusal. The booking keeps waiting without a notice, as
        // blocking it would claim that the right is gone.
        QCOMPARE(BlockedWork(*DB_TableBase_ast::In(27)).notices().size(), 0);
    }

    // The user has got the right back, which the app only learns from this synchronisation.
    void aCommunityThatIsBack()
    {
        saveReport("漏水");
        OAuthController::SetCOMID(15);
        // Removes the community on the device alone; the server still grants it. The stored rights
        // mustn't decide before they have been refreshed, or the report would be blocked.
        OAuthController::UserSettingInstance().RSC_COMs.remove(27);
        QCOMPARE(synchronise(), QStringList());
        QCOMPARE(titled("漏水"), 1);
    }

private:
    static void saveReport(const QString &title, const QString &text = {})
    {
        DB_Rsc_Post_NewPost report = newReport(title);
        report.f_content = text;
        db_inter::Save(report);
    }
    static QString walkRound(const QString &cause) // returns its key
    {
        // Needs a synchronised database with a matching round, because the result is copied
        // without a check.
        DB_Patrol_Check_Log round = *DB_TableBase_rsc::I()->GetItem<DB_Patrol_Check_Log>(
            R"(select * from "DB_Patrol_Check_Log" where "status" = 0 and "deleted_at" < '1000-01-01')");
        round.status = -1;
        round.cause = cause;
        db_inter::Save(round);
        return round.id;
    }
    static void start() // the app
    {
        // The app has no module open while the user is fetched, and enters RSC afterwards, so the
        // rights are known before a community is chosen.
        OAuthController::homeType = OAuthController::NA;
        TestDevice::run(OAuthController::RetriveUser(true));
        OAuthController::homeType = OAuthController::RSC;
        OAuthController::COMID();
    }
    // Collects the notices of the places that the last synchronisation has tried, so it has to be
    // called after synchronise() and before another community is opened.
    static QStringList blockedWork()
    {
        QStringList texts;
        for (const auto &[database, name] : OtherPlaces::tried()) {
            for (const auto &notice : BlockedWork(*database).notices())
                texts << notice->Text;
        }
        return texts;
    }
    // Books a delivery in the asset module and returns the consumable as it was before, so that
    // tests can calculate the expected stock. The module is synchronised first to have a
    // consumable at all, and RSC is opened again at the end.
    static DB_Consumable bookDelivery(int amount)
    {
        OAuthController::homeType = OAuthController::AST;
        TestDevice::synchronise(DB_TableBase_ast::I());
        DB_Consumable consumable = *DB_TableBase_ast::I()->GetItems<DB_Consumable>()[0];
        const DB_Consumable before = consumable;
        Booking::Log delivery;
        delivery.Set_e_change_id(Booking::Log::enum_change_id::A);
        delivery.change_amount = amount;
        Booking::save(delivery, consumable);
        OAuthController::homeType = OAuthController::RSC;
        return before;
    }
    qsizetype titled(const QString &title)
    {
        return std::ranges::count(all<DB_Rsc_Post>(), title, &DB_Rsc_Post::f_title);
    }
    qsizetype requestsOf(const QString &community, const QString &path = {}) const
    {
        // An empty path is contained in each path, so without the second argument all requests for
        // the community are counted.
        return std::ranges::count_if(m_company->requests(), [&](const SeenRequest &request) {
            return request.path.contains(path) && request.field("comid") == community;
        });
    }
    // Returns what the user is told, apart from progress: errors, and why something wasn't sent.
    static QStringList synchronise()
    {
        QStringList told;
        // Errors get the name of their place in front, which is how "翠堤天廈：" comes before "傳送失敗". A
        // text that comes with success is taken as it is, and other states are progress and are
        // left out.
        const auto tell = [&](const QString &place, auto state, const QString &text, float) {
            if (state == DB_TableBase::InfoState::Error)
                told << place + text;
            else if (state == DB_TableBase::InfoState::Success && !text.isEmpty())
                told << text;
        };
        // The closure writes to a local list, so the synchronisation has to be finished before the
        // function returns.
        TestDevice::run(OtherPlaces::synchronise(DB_TableBase_rsc::I(), tell));
        return told;
    }
};

QTEST_MAIN(tst_OtherPlaces)
#include "tst_OtherPlaces.moc"
