#include "core/replies/J_Agent.h"
#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/replies/J_Token.h"
#include "core/replies/J_User.h"
#include "platform/data/DateTime.h"
#include "platform/data/Reflect.h"

#include <QtTest>

namespace {

struct Row {
    RECORD(Row)
    FIELD(int, id);
    FIELD(DateTime, time);
    FIELD(std::optional<QList<int>>, list);
};
REFLECT(Row)

} // namespace

class tst_Replies : public QObject {
    Q_OBJECT

private slots:
    void rowsAreReadPastTheirErrors()
    {
        QTest::ignoreMessage(QtInfoMsg, "Row.id: expected a whole number, found string");
        const auto rows = J_ServerResponseBase_Convert::ToV2List<Row>(
            R"([{"id":null,"time":"0000-00-00","list":null},)"
            R"({"id":"中","time":"2021-05-03 08:30:00","list":[1],"other":{}}])");
        QCOMPARE(rows->size(), 2);
        QCOMPARE(rows->at(0).id, 0);
        QVERIFY(!rows->at(0).time.isSet() && !rows->at(0).list);
        QCOMPARE(rows->at(1).time, DateTime(2021, 5, 3, 8, 30));
        QCOMPARE(rows->at(1).list, QList<int>{1});

        QTest::ignoreMessage(QtInfoMsg, QRegularExpression("No JSON at byte"));
        QVERIFY(!J_ServerResponseBase_Convert::ToV2List<Row>(u"[{\"id\":1}"));
        QTest::ignoreMessage(QtInfoMsg, "expected a list, found object");
        QVERIFY(!J_ServerResponseBase_Convert::ToV2List<Row>(QByteArray("{\"error\":1}")));
    }

    void tokenStates()
    {
        J_Token token;
        token.refresh_token = "r";
        token.last_mod = DateTime::now().addSeconds(-3600);
        token.expires_in = 3660;
        QCOMPARE(token.token_State(), J_Token::empty);
        token.access_token = "a";
        QCOMPARE(token.token_State(), J_Token::valid);
        token.expires_in = 3600;
        QCOMPARE(token.token_State(), J_Token::renew_required);
        token.refresh_token = "";
        QCOMPARE(token.token_State(), J_Token::empty);
    }

    void userAndRights()
    {
        J_User user;
        user.user_id = 7;
        QCOMPARE(user.user_State(), J_User::empty);
        user.account = "a";
        QCOMPARE(user.user_State(), J_User::valid);

        const auto perms = J_ServerResponseBase_Convert::ToV2<J_Agent::ControllerPerms>(
            R"({"RscController":{"view":["post.manage","crm"]},"DefController":[]})");
        QCOMPARE(perms->RscController.findActionMapping("view"), QStringList({"post.manage", "crm"}));
        QCOMPARE(perms->RscController.findActionMapping("create"), QStringList());
        QCOMPARE(perms->RscController.size(), 1);

        J_Agent::CRMUser resident;
        resident.iname = "王";
        QCOMPARE(resident.iname2(), "王");
        resident.type = 1;
        QCOMPARE(resident.iname2(), "王(居住人)");
    }
};

QTEST_GUILESS_MAIN(tst_Replies)
#include "tst_Replies.moc"
