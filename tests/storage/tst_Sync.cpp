#include "TestDevice.h"
#include "tree/Stage.h"

class tst_Sync : public QObject {
    Q_OBJECT

private slots:
    void initTestCase() { registerPlatformTypes(); }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder->path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        m_company->forget();
    }
    void cleanup()
    {
        QCOMPARE(m_company->notes(), QStringList());
        m_device.reset();
        m_company.reset();
    }

    void bothModules()
    {
        QCOMPARE(TestDevice::synchronise(), "同步完成");
        QCOMPARE(differences(), QStringList());
        m_company->forget();
        QCOMPARE(TestDevice::synchronise(), "同步完成");
        QStringList downloaded;
        for (const SeenRequest &request : m_company->requests()) {
            if (request.path.endsWith("api-download"))
                downloaded << request.field("table");
        }
        downloaded.removeDuplicates();
        QCOMPARE(downloaded, QStringList({"common\\Agent", "rsc\\SalesServiceSpeed"}));

        OAuthController::homeType = OAuthController::AST;
        TestDevice::close();
        const auto assets = DB_TableBase_ast::I();
        QCOMPARE(TestDevice::synchronise(assets), "同步完成");
        QCOMPARE(TestDevice::differences(*m_company, *assets), QStringList());
    }

private:
    QStringList differences() { return TestDevice::differences(*m_company, *DB_TableBase_rsc::I()); }

    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<TestDevice> m_device;
};

QTEST_MAIN(tst_Sync)
#include "tst_Sync.moc"
