#include "TestDevice.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Consumable.h"

// Others change the same rows at the server while this device has unsent work. Nothing of either is gone.
class tst_Colleagues : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder->path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
    }
    void cleanup()
    {
        QCOMPARE(m_company->notes(), QStringList());
        m_device.reset();
        m_company.reset();
    }

    void aPhotoOfAnAsset()
    {
        const auto database = enter(OAuthController::AST);
        for (const auto &each : database->GetItems<DB_Asset>().mid(0, 1))
            change<DB_Asset>(each->id, [](DB_Asset &asset) { asset.remark = "在地下室"; });
        TestDevice::synchronise(database);
        const auto assets = database->GetItems<DB_Asset>();
        const int remarked = assets[0]->id, deleted = assets[1]->id, refused = assets[2]->id;
        const QString before = assets[2]->property_photo;
        for (const int id : {remarked, deleted, refused}) {
            const auto asset = inter_DB_Asset::GetById(id);
            asset->UploadFacilityPic(1, "photo" + QByteArray::number(id));
            QCOMPARE(asset->GetFacilityPics().size(), 1);
        }
        change<DB_Asset>(remarked, [](DB_Asset &asset) { asset.remark = "借給管理中心"; });
        {
            const auto pause = m_company->pause();
            m_company->tables().remove<DB_Asset>(deleted);
        }
        m_company->misbehave({.path = "api-upload-picture",
                              .spares = 2,
                              .early = true,
                              .text = R"({"status":"error","message":"?"})"});
        QVERIFY(TestDevice::synchronise(database) != done);
        QCOMPARE(atServer<DB_Asset>(remarked)->remark, "借給管理中心");
        QCOMPARE(photoAtServer(remarked), "photo" + QByteArray::number(remarked));
        QVERIFY(!atServer<DB_Asset>(deleted));
        QCOMPARE(atServer<DB_Asset>(refused)->property_photo, before);

        m_company->behave();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(photoAtServer(refused), "photo" + QByteArray::number(refused));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Also one that was changed twice here.
    void theOtherFieldsOfARow()
    {
        const auto database = enter(OAuthController::AST);
        const int id = database->GetItems<DB_Consumable>()[0]->id;
        change<DB_Consumable>(id, [](DB_Consumable &row) { row.remark = "放一樓"; });
        TestDevice::synchronise(database);
        DB_Consumable consumable = *db_inter::Find_Consumable_ByID(id);
        consumable.inventory = 7;
        db_inter::Save(consumable);
        inter_DB_Consumable::GetById(id)->DeleteFacilityPic(1);
        change<DB_Consumable>(id, [](DB_Consumable &row) {
            row.remark = "改放二樓";
            row.inventory = 99;
            row.product_photo = "theirs.jpg";
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto now = *atServer<DB_Consumable>(id);
        QCOMPARE(now.remark + now.product_photo, "改放二樓");
        QCOMPARE(now.inventory, 7);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    void aCountOfTheSameFacility()
    {
        using State = DB_Inventory_Check_Record::equip_check_Enum;
        const auto database = enter(OAuthController::RSC);
        auto count = *database->GetItems<DB_Inventory_Check_Record>()[0];
        const auto fill = [](DB_Inventory_Check_Record &record, State state, const QString &user) {
            record.Set_equip_check_box(state);
            record.e_user = user;
            record.e_date = DateTime(2026, 12, 24, 9);
        };
        change<DB_Inventory_Check_Record>(count.seq, [&](auto &row) { fill(row, State::待盤點, {}); });
        TestDevice::synchronise(database);
        count = *database->Find<DB_Inventory_Check_Record>("seq", count.seq);
        fill(count, State::盤點正常, "林淑芬");
        db_inter::Save(count);
        change<DB_Inventory_Check_Record>(count.seq,
                                          [&](auto &row) { fill(row, State::盤點異常, "陳志豪"); });
        const qsizetype before = all<DB_Inventory_Check_Record>().size();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Inventory_Check_Record>(count.seq)->e_user, "陳志豪");
        const auto counts = all<DB_Inventory_Check_Record>();
        QCOMPARE(counts.size(), before + 1);
        QCOMPARE(counts.last().equip_seq, count.equip_seq);
        QCOMPARE(counts.last().e_user, "林淑芬");
        QCOMPARE(counts.last().recheck, 1);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    void aCountOfTheSameConsumable()
    {
        using Count = DB_Consumable_Inventory_Record;
        const auto database = enter(OAuthController::AST);
        Count count = *database->GetItems<Count>()[0];
        change<Count>(count.id, [](Count &row) { row.inv_status = "2"; });
        TestDevice::synchronise(database);
        count = *database->Find<Count>("id", count.id);
        count.Set_e_inv_status(Count::enum_inv_status::正常);
        count.uby = "林淑芬";
        db_inter::Save(count);
        change<Count>(count.id, [](Count &row) {
            row.inv_status = "1";
            row.uby = "陳志豪";
        });
        const qsizetype before = all<Count>().size();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<Count>(count.id)->uby, "陳志豪");
        QCOMPARE(all<Count>().size(), before + 1);
        QCOMPARE(all<Count>().last().uby, "林淑芬");
        QCOMPARE(all<Count>().last().prod_id, count.prod_id);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Both had the first of two rounds before them; then a third person does the last one.
    void aRoundOfTheSamePump()
    {
        const auto database = enter(OAuthController::RSC);
        const QString first = "round1", second = "round2";
        QList<DB_Patrol_Check_Log> rounds;
        {
            const auto pause = m_company->pause();
            DB_Patrol_Check_Log round = m_company->tables().all<DB_Patrol_Check_Log>(27)[0];
            round.date = DateTime(2027, 1, 5);
            round.status = 0;
            round.sync_time = {};
            for (const QString &id : {first, second}) {
                round.id = id;
                rounds << m_company->tables().add(round);
            }
        }
        TestDevice::synchronise(database);
        const auto walk = [&](int round, const QString &by) {
            auto log = *database->Find<DB_Patrol_Check_Log>("id", rounds[round].id);
            log.status = 1;
            log.cause = "";
            log.real_patrol_check_name = by;
            log.updated_at = DateTime(2027, 1, 5, 9);
            return log;
        };
        auto mine = walk(0, "lin.shufen");
        db_inter::Save(mine);
        change<DB_Patrol_Check_Log>(first, [&](auto &row) { row = walk(0, "chen.zhihao"); });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Patrol_Check_Log>(first)->real_patrol_check_name, "chen.zhihao");
        QCOMPARE(atServer<DB_Patrol_Check_Log>(second)->real_patrol_check_name, "lin.shufen");

        change<DB_Patrol_Check_Log>(second, [](auto &row) { row.status = 0; });
        TestDevice::synchronise(database);
        mine = walk(1, "lin.shufen");
        mine.cause = "第三次";
        db_inter::Save(mine);
        change<DB_Patrol_Check_Log>(second, [&](auto &row) { row = walk(1, "wang.meiling"); });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Patrol_Check_Log>(second)->real_patrol_check_name, "wang.meiling");
        QCOMPARE(std::ranges::count(all<DB_Patrol_Check_Log>(), "第三次", &DB_Patrol_Check_Log::cause), 1);

        for (const QString &round : {first, second})
            change<DB_Patrol_Check_Log>(round, [](auto &row) { row.status = 0; });
        TestDevice::synchronise(database);
        mine = walk(0, "lin.shufen");
        mine.cause = "第四次";
        db_inter::Save(mine);
        change<DB_Patrol_Check_Log>(first, [&](auto &row) { row = walk(0, "chen.zhihao"); });
        change<DB_Patrol_Check_Log>(second, [&](auto &row) { row = walk(1, "wang.meiling"); });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Patrol_Check_Log>(first)->real_patrol_check_name, "chen.zhihao");
        QCOMPARE(atServer<DB_Patrol_Check_Log>(second)->real_patrol_check_name, "wang.meiling");
        QCOMPARE(std::ranges::count(all<DB_Patrol_Check_Log>(), "第四次", &DB_Patrol_Check_Log::cause), 1);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

private:
    static std::shared_ptr<Database> enter(OAuthController::HomeType module)
    {
        OAuthController::homeType = module;
        TestDevice::close();
        const auto database = module == OAuthController::RSC ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
        TestDevice::synchronise(database);
        return database;
    }

    template<class Record, class Change> void change(const RowKey &key, const Change &change)
    {
        const auto pause = m_company->pause();
        m_company->tables().change<Record>(key, change);
    }
    template<class Record> std::optional<Record> atServer(const RowKey &key)
    {
        const auto pause = m_company->pause();
        const Record *row = m_company->tables().find<Record>(key);
        return row ? std::optional(*row) : std::nullopt;
    }
    template<class Record> QList<Record> all()
    {
        const auto pause = m_company->pause();
        return m_company->tables().all<Record>(27);
    }
    QByteArray photoAtServer(int asset)
    {
        const QString name = atServer<DB_Asset>(asset)->property_photo;
        const QMap<QString, QByteArray> sent = m_company->photos().sent();
        for (const auto &[path, bytes] : sent.asKeyValueRange()) {
            if (path.endsWith("/property/" + name))
                return bytes;
        }
        return {};
    }

    const QString done = "同步完成";
    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<TestDevice> m_device;
};

QTEST_MAIN(tst_Colleagues)
#include "tst_Colleagues.moc"
