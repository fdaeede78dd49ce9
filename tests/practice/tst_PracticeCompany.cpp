#include "Visitor.h"
#include "practice/PracticeCompany.h"

#include <QTest>
#include <QUrl>

class tst_PracticeCompany : public QObject {
    Q_OBJECT

private slots:
    void answersWhileItLives();
    void keepsItsPortForItself();
};

void tst_PracticeCompany::answersWhileItLives()
{
    QString address;
    {
        PracticeCompany company;
        address = company.address();
        auto page = Visitor(address).Get("/");
        QVERIFY(page);
        QCOMPARE(page->status, 200);
        QVERIFY(QString::fromStdString(page->body).contains("青簷物業管理"));
    }
    QVERIFY(!Visitor(address).Get("/"));
}

void tst_PracticeCompany::keepsItsPortForItself()
{
    PracticeCompany company;
    int port = QUrl(company.address()).port();
    QVERIFY_THROWS_EXCEPTION(std::runtime_error, PracticeCompany second(port));
}

QTEST_GUILESS_MAIN(tst_PracticeCompany)
#include "tst_PracticeCompany.moc"
