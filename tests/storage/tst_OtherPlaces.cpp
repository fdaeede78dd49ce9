#include "storage/sync/OtherPlaces.h"

#include "NewReport.h"
#include "TestDevice.h"
#include "storage/SignInListener.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"

// Records were saved without a connection in community 27. Since then, the user has opened community 15.
class tst_OtherPlaces : public QObject {
    Q_OBJECT

private slots:
    void initTestCase() { listenToSignIn(); }

    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder->path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        OAuthController::SetCOMID(27);
    }
    void cleanup()
    {
        QCOMPARE(m_company->notes(), QStringList());
        OAuthController::Logout();
        m_device.reset();
        m_company.reset();
    }

    // A declined first download stays declined, and nothing is requested if nothing waits.
    void onlyWaitingRecordsCauseRequests()
    {
        saveReport("漏水");
        OAuthController::SetCOMID(15);
        m_company->forget();
        QCOMPARE(send(), QStringList());
        QCOMPARE(titled("漏水"), 1);
        QCOMPARE(m_company->paths().filter("api-download"), QStringList());
        m_company->forget();
        QCOMPARE(send(), QStringList());
        QCOMPARE(m_company->paths(), QStringList());
    }

    // A refused report doesn't prevent the other records from being sent. A step is applied to the stock that
    // others have changed meanwhile.
    void everythingElseArrives()
    {
        TestDevice::synchronise();
        DB_Facility facility = *DB_TableBase_rsc::I()->GetItems<DB_Facility>()[3];
        facility.remark = "kept";
        db_inter::Save(facility);
        saveReport("漏水");
        OAuthController::homeType = OAuthController::AST;
        TestDevice::synchronise(DB_TableBase_ast::I());
        DB_Consumable soap = *DB_TableBase_ast::I()->GetItems<DB_Consumable>()[0];
        const int before = soap.inventory;
        Booking::Log delivery;
        delivery.Set_e_change_id(Booking::Log::enum_change_id::A);
        delivery.change_amount = 5;
        Booking::save(delivery, soap);
        m_company->tables().change<DB_Consumable>(soap.id, [](DB_Consumable &row) { row.inventory += 7; });
        OAuthController::homeType = OAuthController::RSC;
        OAuthController::SetCOMID(15);

        m_company->misbehave({.path = "api-create-rsc-post", .early = true, .status = 500});
        QCOMPARE(send(), QStringList("翠堤天廈：傳送失敗，請重新同步"));
        QCOMPARE(m_company->tables().find<DB_Facility>(facility.seq)->remark, "kept");
        QCOMPARE(m_company->tables().find<DB_Consumable>(soap.id)->inventory, before + 12);
        QCOMPARE(m_company->tables().all<DB_Consumable_Inventory_Log>(27).last().change_amount, 5);
        m_company->behave();
        QCOMPARE(send(), QStringList());
        QCOMPARE(titled("漏水"), 1);
    }

    void othersArentTriedWithoutAResponse()
    {
        saveReport("漏水");
        db_inter::Save(*std::make_unique<DB_Consumable>());
        OAuthController::SetCOMID(15);
        m_company->misbehave({.path = "api-create-rsc-post", .early = true, .silent = true});
        MainSetting::SilentSeconds = 2; // longer than a response takes, even on a busy machine
        const auto restore = qScopeGuard([] { MainSetting::SilentSeconds = 60; });
        m_company->forget();
        QCOMPARE(send(), QStringList("翠堤天廈：傳送失敗，請重新同步（伺服器沒有回應）"));
        QCOMPARE(m_company->paths().filter("inventory/index.php?r=v1/sync"), QStringList());
    }

private:
    static void saveReport(const QString &title)
    {
        DB_Rsc_Post_NewPost report = newReport(title);
        db_inter::Save(report);
    }
    qsizetype titled(const QString &title)
    {
        return std::ranges::count(m_company->tables().all<DB_Rsc_Post>(27), title, &DB_Rsc_Post::f_title);
    }
    // Returns the errors.
    static QStringList send()
    {
        QStringList errors;
        TestDevice::run(OtherPlaces::send(DB_TableBase_rsc::I(), [&](auto state, const QString &text, float) {
            if (state == DB_TableBase::InfoState::Error)
                errors << text;
        }));
        return errors;
    }

    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<TestDevice> m_device;
};

QTEST_MAIN(tst_OtherPlaces)
#include "tst_OtherPlaces.moc"
