/*
 * Checks how responses of a server, as JSON text or as BSON bytes, become typed records. A small
 * record type is the target of most tests, and two helpers build the BSON input: one lets libbson
 * write known values, the other puts documents inside each other by hand to reach a chosen depth.
 * The tests convert this input and compare the fields, or expect a std::runtime_error where the
 * input is broken, too deep or of the wrong type.
 */
#include "core/replies/J_ServerResponse.h"

#include "core/replies/J_Agent.h"
#include "planned/core/J_DB_Sync_Down.h"
#include "platform/data/JsonText.h"
#include "platform/data/Reflect.h"

#include <QtEndian>
#include <QtTest>

#include <bson/bson.h>

using Convert = Tovrin::J_ServerResponseBase_Convert;

namespace {

// The field names must equal the keys in the documents below, as the values are found by name.
struct Reply : Tovrin::J_ServerResponseBase {
    RECORD(Reply)
    FIELD(int, id);
    FIELD(QString, name);
    FIELD(DateTime, time);
    FIELD(QList<double>, sizes);
    FIELD(TextMap<bool>, flags);
};
REFLECT(Reply)

QByteArray bson()
{
    // The dates of BSON count milliseconds since 1970, so 1000 is one second after midnight. The
    // id is a 64-bit number for an int field, and the list mixes a double with an int32, so
    // reading has to convert both.
    bson_t *document =
        BCON_NEW("id", BCON_INT64(7), "name", "門", "time", BCON_DATE_TIME(1000), "sizes", "[",
                 BCON_DOUBLE(0.5), BCON_INT32(2), "]", "flags", "{", "on", BCON_BOOL(true), "}");
    // Copies the bytes first, because they belong to the document that the next line frees.
    const QByteArray bytes(reinterpret_cast<const char *>(bson_get_data(document)), document->len);
    bson_destroy(document);
    return bytes;
}

// Documents inside each other.
QByteArray nestedBson(int levels)
{
    const auto document = [](const QByteArray &entries) {
        // The length at the front of a BSON document counts itself and the final zero byte, which
        // gives the 5: a document without entries has 5 bytes.
        const qint32_le size(int(entries.size()) + 5);
        return QByteArray(reinterpret_cast<const char *>(&size), sizeof size) + entries + '\0';
    };
    QByteArray bytes = document({});
    // The innermost document is level 1, so 128 levels take 127 rounds. Each adds the type byte 3
    // for a document and the zero that ends its empty name; the explicit size 2 keeps that zero.
    for (int level = 1; level < levels; ++level)
        bytes = document(QByteArray("\3\0", 2) + bytes); // an entry without a name
    return bytes;
}

} // namespace

class tst_J_ServerResponse : public QObject {
    Q_OBJECT

private slots:
    void readsBson()
    {
        const auto any = Convert::To<Tovrin::J_ServerResponse>(bson());
        QCOMPARE(any.source_array, bson());
        const auto reply = Convert::To<Reply>(any);
        QCOMPARE(reply.id, 7);
        QCOMPARE(reply.name, "門");
        QCOMPARE(reply.time, DateTime(1970, 1, 1, 0, 0, 1));
        QCOMPARE(reply.sizes, QList<double>({0.5, 2}));
        QVERIFY(reply.flags.value("on"));
        // One byte too few, one too many, JSON given as bytes and no bytes at all must each raise
        // an error.
        for (const QByteArray &broken : {bson().chopped(1), bson() + '\0', QByteArray("{}"), QByteArray()})
            QVERIFY_THROWS_EXCEPTION(std::runtime_error, Convert::To<Reply>(broken));
    }

    // Reading calls itself for each level, and the stack is limited.
    void refusesDeeplyNestedResponses()
    {
        // Pins the limit from both sides for both formats: 128 levels are read, 129 are refused.
        for (const int levels : {128, 129, 15000}) {
            const bool isRead = levels == 128;
            QCOMPARE(parseJson(QByteArray(levels, '[') + QByteArray(levels, ']')).has_value(), isRead);
            if (isRead)
                Convert::To<Reply>(nestedBson(levels));
            else
                QVERIFY_THROWS_EXCEPTION(std::runtime_error, Convert::To<Reply>(nestedBson(levels)));
        }
    }

    void textIsPreferredToBytes()
    {
        Tovrin::J_ServerResponse any;
        // The id differs from the 7 in the bytes, so a 3 proves that the text was read. It also
        // comes as text, the date of zeros must leave the time unset, and null is accepted for a
        // list.
        any.source_string = R"({"id":"3","time":"0000-00-00 00:00:00","sizes":null})";
        any.source_array = bson();
        const auto reply = Convert::To<Reply>(any);
        QCOMPARE(reply.id, 3);
        QVERIFY(!reply.time.isSet());
        QCOMPARE(reply.source_string, any.source_string);
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, Convert::To<Reply>(QString("[]")));
    }

    void aRowRaisesItsFirstError()
    {
        Reply row;
        // Null for a number and a date of zeros raise no error here; the text "x" for a number
        // does.
        Convert::populate(*parseJson(R"({"id":null,"time":"0000-00-00"})"), recordType<Reply>(), &row);
        QVERIFY(!row.time.isSet());
        QVERIFY_THROWS_EXCEPTION(std::runtime_error,
                                 Convert::populate(*parseJson(R"({"id":"x"})"), recordType<Reply>(), &row));
    }

    void nestedMembersAreRead()
    {
        const auto page = Convert::To<J_DB_Sync_Down>(
            QString(R"({"columnNames":["id"],"totalcount":"2","values":[[1],[2]]})"));
        QCOMPARE(page.totalcount, 2);
        QCOMPARE(page.values.as_array().size(), 2u);
        // The key "12" is found as the number 12 in COMs but as text in CRM, where the number 5
        // also becomes the text "5". Members that are absent from the text stay empty.
        const auto agent = Convert::To<J_Agent>(QString(
            R"({"account":"a","COMs":{"12":"青簷"},"routeMap":[],"Params":{"img_url":"\\up\\"},"CRM":{"12":{"A":{"1":{"id":5}}}}})"));
        QCOMPARE(agent.COMs.value(12), "青簷");
        QCOMPARE(agent.Params.img_url, "\\up\\");
        QCOMPARE(agent.CRM.value("12").value("A").value("1").id, "5");
        QVERIFY(agent.Companies.isEmpty() && !agent.permissions);
    }
};

QTEST_GUILESS_MAIN(tst_J_ServerResponse)
#include "tst_J_ServerResponse.moc"
