/*
 * Checks that server replies in JSON become records with the right values, and that small methods
 * on those records give the right answers. The replies are literals, so no server is needed. A
 * table of record types is tested by a round trip: copied reads the JSON into a record and writes
 * it back, and contains checks that nothing from the input was lost.
 */
#include "core/replies/J_Agent.h"
#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/replies/J_Token.h"
#include "core/replies/J_User.h"
#include "planned/core/J_Unread.h"
#include "platform/data/DateTime.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/Reflect.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QtTest>

namespace {

struct Row {
    RECORD(Row)
    FIELD(int, id);
    FIELD(DateTime, time);
    FIELD(std::optional<QList<int>>, list);
};
REFLECT(Row)

// Reads a response as a record, and writes the record as JSON.
template<class Record> QByteArray copied(const QByteArray &json)
{
    // A reply that can't be read gives an empty array, which contains then rejects because the
    // wanted members are missing.
    const auto record = J_ServerResponseBase_Convert::ToV2<Record>(json);
    return record ? JsonWriter::write(recordType<Record>(), &*record) : QByteArray();
}

// True if `all` has every member and entry of `some`, with the same value.
bool contains(const QJsonValue &all, const QJsonValue &some)
{
    // toObject and toArray give empty results for other kinds of value, so at most one loop runs
    // and plain values go straight to the comparison at the end. Extra members and entries are
    // allowed: {"a":1} is contained in {"a":1,"b":2}, but not the other way round. A missing
    // member is undefined and matches nothing.
    const QJsonObject members = some.toObject();
    const QJsonArray entries = some.toArray();
    for (const QString &name : members.keys()) {
        if (!contains(all[name], members[name]))
            return false;
    }
    for (int i = 0; i < entries.size(); ++i) {
        if (!contains(all[i], entries[i]))
            return false;
    }
    // An empty object or list runs no loop, so its kind has to be checked here.
    return some.isObject() ? all.isObject() : some.isArray() ? all.isArray() : all == some;
}

} // namespace

class tst_Replies : public QObject {
    Q_OBJECT

    using Copy = QByteArray (*)(const QByteArray &);

private slots:
    void rowsAreReadPastTheirErrors()
    {
        // Expected messages must be announced before the call that writes them, and the test fails
        // if one doesn't come. The second id is no number, yet the rest of its row must still be
        // read.
        QTest::ignoreMessage(QtInfoMsg, "Row.id: expected a whole number, found string");
        const auto rows = J_ServerResponseBase_Convert::ToV2List<Row>(
            R"([{"id":null,"time":"0000-00-00","list":null},)"
            R"({"id":"中","time":"2021-05-03 08:30:00","list":[1],"other":{}}])");
        QCOMPARE(rows->size(), 2);
        // null leaves a plain number at 0 and an optional list without a value, and the date of
        // zeros counts as not set.
        QCOMPARE(rows->at(0).id, 0);
        QVERIFY(!rows->at(0).time.isSet() && !rows->at(0).list);
        QCOMPARE(rows->at(1).time, DateTime(2021, 5, 3, 8, 30));
        QCOMPARE(rows->at(1).list, QList<int>{1});

        // Unlike a single bad field, broken JSON or an object in place of the list gives no result
        // at all.
        QTest::ignoreMessage(QtInfoMsg, QRegularExpression("No JSON at byte"));
        QVERIFY(!J_ServerResponseBase_Convert::ToV2List<Row>(u"[{\"id\":1}"));
        QTest::ignoreMessage(QtInfoMsg, "expected a list, found object");
        QVERIFY(!J_ServerResponseBase_Convert::ToV2List<Row>(QByteArray("{\"error\":1}")));
    }

    void recordsThatTheAppDoesntRead_data()
    {
        // The instances of copied differ in record type but share one signature, so a function
        // pointer can carry the type through the table.
        QTest::addColumn<Copy>("copy");
        QTest::addColumn<QByteArray>("json");
        const auto row = [](const char *name, Copy copy, const char *json) {
            QTest::newRow(name) << copy << QByteArray(json);
        };
        row("messages", copied<J_Messages>,
            R"({"msgs":[{"pindex":3,"time":"2021-05-03T08:30:00","title":"漏水",
            "attachments":[{"messageid":3,"path":"a.pdf"}]}]})");
        row("messages as JSON", copied<J_Messages_J>, R"({"msgs":[{"any":1}]})");
        row("attachments", copied<J_BuildingAttachments>,
            R"({"atts":[{"relatedcategory":2,"filepath":"a"}]})");
        row("tree", copied<J_BuildingAttachmentsTrees>,
            R"({"tree":[{"id":1,"J_readonly":1,"removable_all":1}]})");
        row("buildings", copied<J_BuildingInformations>, R"({"building":[{"latitude":25.04,"name":"A",
            "buildingPrivilege0":{"user":7,"privilege":2}}]})");
        row("maps", copied<J_MapFileInformations>, R"({"maps":[{"excel_ifc":"a","inheritby":4}]})");
        row("maps, second form", copied<J_MapFileInformations2>,
            R"({"values":[{"LastSync":"2021-05-03T08:30:00"}]})");
        row("rebars", copied<J_Rebars>, R"({"rebars":[{"length":2.5,"letters":[0.5,1.5]}]})");
        row("values as a list", copied<J_Values_J>, R"({"values":[{"any":1},{"any":2}]})");
        // The same key holds an object here and a list in the row above, and each form has its own
        // record.
        row("values as JSON", copied<J_Values_J2>, R"({"values":{"any":[1]}})");
        // Keys are compared literally, so Propreties and Geometrys must come back with just this
        // spelling.
        row("elements", copied<J_Elements>,
            R"({"count":9,"this_count":1,"values":[{"guid":"g","MaterialIds":[5],
            "LastModify":"2021-05-03T08:30:00","Propreties":[{"Name":"長度","ParameterGroup":-5}],
            "Geometrys":[{"Volume":0.5,"BBMax":{"x":1,"y":2,"z":3},
                          "Meshes":[{"Vertices":[{"x":1,"y":0,"z":0}],"UV":[{"u":0,"v":1}],"Indices":[0]}]}]}]})");
        row("materials", copied<J_Materials>, R"({"values":[{"ID":5,"images":{"wall":"a.png"},
            "props":[{"type":"t","name":"n","value":"v"}],"pq":{"P":{"x":1},"Q":{"z":2}}}]})");
        row("users", copied<J_api_user>, R"({"user_id":[7],"account":["a"],"u_company_names":{"12":"A"}})");
        row("members", copied<J_Members>, R"({"data":[{"user_id":"7","building_director_id":"8"}]})");
        row("edge", copied<halvor_ui::vy_save::vy_Edge>, R"({"approximateLength":2,"Tessellate":[{"y":1}]})");
    }
    void recordsThatTheAppDoesntRead()
    {
        QFETCH(Copy, copy);
        QFETCH(QByteArray, json);
        const QByteArray written = copy(json);
        QVERIFY2(contains(QJsonDocument::fromJson(written).object(), QJsonDocument::fromJson(json).object()),
                 written);
    }

    void tokenStates()
    {
        J_Token token;
        token.refresh_token = "r";
        // An hour has passed, so 3660 leaves 60 seconds and 3600 leaves none. The token stays
        // empty until access_token is set, and in the last step the missing refresh_token
        // outweighs the expiry.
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
        // An id alone doesn't make a valid user; the account is needed too.
        user.user_id = 7;
        QCOMPARE(user.user_State(), J_User::empty);
        user.account = "a";
        QCOMPARE(user.user_State(), J_User::valid);

        // DefController comes as a list instead of an object, and the reply must still be read.
        const auto perms = J_ServerResponseBase_Convert::ToV2<J_Agent::ControllerPerms>(
            R"({"RscController":{"view":["post.manage","crm"]},"DefController":[]})");
        QCOMPARE(perms->RscController.findActionMapping("view"), QStringList({"post.manage", "crm"}));
        QCOMPARE(perms->RscController.findActionMapping("create"), QStringList());
        // Checked after the lookup of "create", which mustn't add an entry.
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
