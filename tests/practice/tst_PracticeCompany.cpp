#include "practice/PracticeCompany.h"

#include <QTest>
#include <QUrl>

#include <httplib.h>

class tst_PracticeCompany : public QObject {
    Q_OBJECT

private slots:
    void answersWhileItLives();
    void keepsItsPortForItself();
};

void tst_PracticeCompany::answersWhileItLives()
{
    std::string address;
    {
        PracticeCompany company;
        address = company.address().toStdString();
        auto page = httplib::Client(address.substr(0, address.size() - 1)).Get("/");
        QVERIFY(page);
        QCOMPARE(page->status, 200);
        QVERIFY(QString::fromStdString(page->body).contains("青簷物業管理"));
    }
    QVERIFY(!httplib::Client(address.substr(0, address.size() - 1)).Get("/"));
}

void tst_PracticeCompany::keepsItsPortForItself()
{
    PracticeCompany company;
    int port = QUrl(company.address()).port();
    QVERIFY_EXCEPTION_THROWN(PracticeCompany second(port), std::runtime_error);
}

QTEST_GUILESS_MAIN(tst_PracticeCompany)
#include "tst_PracticeCompany.moc"
