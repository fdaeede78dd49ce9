/*
 * Checks the practice company as a server: it answers while the object exists, holds its port
 * alone, and delivers pushed messages to accounts. Each test creates its own company, and the
 * Visitor sends real requests to the address that the company reports.
 */
#include "Visitor.h"
#include "practice/PracticeCompany.h"

#include <QTest>
#include <QUrl>

class tst_PracticeCompany : public QObject {
    Q_OBJECT

private slots:
    void answersWhileItLives();
    void keepsItsPortForItself();
    void sendsAMessageToAnyAccount();
};

void tst_PracticeCompany::answersWhileItLives()
{
    // Declared outside the block because it is needed once the company is gone; the destructor
    // must have stopped the server by then.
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
    // The first company is still alive, so the constructor of the second can't have the port and
    // throws.
    QVERIFY_THROWS_EXCEPTION(std::runtime_error, PracticeCompany second(port));
}

void tst_PracticeCompany::sendsAMessageToAnyAccount()
{
    PracticeCompany company;
    Visitor developer(company.address());
    developer.set_default_headers({{"Connection", "close"}});
    const auto send = [&](const std::string &form) {
        return developer.Post("/push/write", form, "application/x-www-form-urlencoded")->status;
    };
    // This account may already have unread messages, so only the difference counts. It also
    // receives the message that names no account.
    const int before = company.push().unread("lin.shufen");
    QCOMPARE(send("text=leak"), 201);
    QCOMPARE(company.push().unread("lin.shufen"), before + 1);
    for (const int count : {1, 2}) {
        QCOMPARE(send("to=chen.zhihao&text=leak"), 201);
        QCOMPARE(company.push().unread("chen.zhihao"), count);
    }
    // Part of an account's name doesn't match. The 404 leaves no note, so notes() stays empty.
    QCOMPARE(send("to=chen&text=leak"), 404);
    QCOMPARE(company.notes(), QStringList());
}

QTEST_GUILESS_MAIN(tst_PracticeCompany)
#include "tst_PracticeCompany.moc"
