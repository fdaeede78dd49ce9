/*
 * Reads and writes JSON through records whose fields are declared by macros, and checks what both
 * directions promise. The records below combine inheritance, markers, other names, defaults,
 * computed values and the supported types of fields. Most tests read a text into such a record and
 * compare what is written from it, so one comparison covers both directions. The three sets of
 * rules differ in their treatment of errors and nulls: Settings stops at the first error, Replies
 * skips what doesn't fit, and Records lets null overwrite a value.
 */
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/data/JsonWriter.h"
#include "platform/data/Reflect.h"

#include <QtTest>

namespace {

// Any plain type can serve as a marker. It is found again by its type, with its content.
struct Label {
    QString text;
};

struct Key {};

struct Base {
    RECORD(Base)
    FIELD(QString, UUID, Key{});
};

// The gap tells the value from the position: Busy is written as 3, not as 1.
enum class Mood { Calm, Busy = 3 };

struct Part : Base {
    RECORD(Part, Base)
    MARKERS(Label{"part"});
    FIELD(int, seq, Key{}, Label{"[[序號]]"});
    // "class" is a keyword in C++, so the member needs another name than the JSON.
    FIELD(QString, _class, JsonName{"class"});

    // Other members may be declared between the JSON fields.
    QString note() const { return UUID + _class; }

    // Starts with 1 instead of 0, also in records made by RecordType::create().
    FIELD_SET(float, volume, 1);
    // Is written like any other field, but ignored without an error when it is read.
    FIELD(QString, secret, NeverFromJson{});
    // Only declares the function, which is defined below. The value is written after all fields,
    // even those of the base, and isn't listed among the fields of the type.
    COMPUTED(int, twice);
};

int Part::twice() const { return seq * 2; }

struct Everything {
    RECORD(Everything)
    FIELD(bool, yes);
    FIELD(quint8, small);
    FIELD(unsigned, positive);
    FIELD(qint64, large);
    FIELD(float, single);
    FIELD(double, twofold);
    FIELD(Mood, mood);
    FIELD(QString, text);
    FIELD(QByteArray, bytes);
    FIELD(DateTime, time);
    FIELD(Part, part);
    FIELD(QList<int>, numbers);
    FIELD(IntMap<QString>, names);
    FIELD(TextMap<QList<QString>>, actions);
    // Unset, it is left out. An empty list is written as [].
    FIELD(std::optional<QList<Part>>, parts);
    // A record may contain its own type. The nesting ends with a null pointer, which is left out.
    FIELD(std::shared_ptr<Everything>, inner);
    FIELD(boost::json::value, any);
};

REFLECT(Base)
REFLECT(Part)
REFLECT(Everything)

template<class T> QByteArray rewritten(const QByteArray &json, JsonReader &reader)
{
    // The result of reading is ignored on purpose: callers look at reader.errors(), and want to
    // see what was filled in despite an error.
    T record;
    reader.read(json, record);
    return JsonWriter::write(record);
}

} // namespace

class tst_Json : public QObject {
    Q_OBJECT

private slots:
    void recordsAreReflected()
    {
        const RecordType &type = recordType<Part>();
        QStringList names;
        for (const FieldInfo &field : type.fields)
            names << field.name;
        // Own fields come first, then those of the base. JSON is written in the same order.
        QCOMPARE(names, QStringList({"seq", "_class", "volume", "secret", "UUID"}));
        QCOMPARE(type.name, "Part");
        QCOMPARE(type.marker<Label>()->text, "part");
        QVERIFY(!recordType<Base>().marker<Label>());
        // Upper and lower case don't matter here.
        QCOMPARE(type.field(u"SEQ")->marker<Label>()->text, "[[序號]]");
        QVERIFY(type.field(u"UUID")->marker<Key>());
        QVERIFY(!type.field(u"volume")->marker<Key>());
        // Fields are found by the name of their member, not by their name in JSON.
        QVERIFY(!type.field(u"class"));

        Part part;
        part.UUID = "a";
        QCOMPARE(part.volume, 1.f);
        QCOMPARE(part.seq, 0);
        QCOMPARE(type.field(u"UUID")->value<QString>(&part), "a");
        QCOMPARE(std::static_pointer_cast<Part>(type.create())->volume, 1.f);
    }

    void everyTypeIsWrittenAndReadBack()
    {
        // The values are at the edges: 255 is the largest quint8, 4000000000 exceeds an int, and
        // -9007199254740993 would be rounded if it passed through a double. 0.2 has to be written
        // as a float, since the same number as a double has more digits. Keys aren't sorted: 12
        // stays before -3.
        const QByteArray json =
            R"({"yes":true,"small":255,"positive":4000000000,"large":-9007199254740993,"single":0.2,)"
            R"("twofold":0.30000000000000004,"mood":3,"text":"é中😀","bytes":"AP8=",)"
            R"("time":"2021-05-03T08:30:00.0000001Z",)"
            R"("part":{"seq":2,"class":"","volume":0.5,"UUID":"u","twice":4},"numbers":[3,1],)"
            R"("names":{"12":"b","-3":"a"},"actions":{"view":["x","y"],"none":[]},"parts":[],)"
            R"("inner":{"yes":false,"small":0,"positive":0,"large":0,"single":16777216,)"
            R"("twofold":0,"mood":0,"time":"0001-01-01T00:00:00","part":{"seq":0,"volume":1,"twice":0},)"
            R"("numbers":[],"names":{},"actions":{}},"any":{"z":[1,0.5,null],"a":{}}})";
        JsonReader reader(JsonReader::Settings);
        QCOMPARE(rewritten<Everything>(json, reader), json);
        QCOMPARE(reader.errors(), QStringList());
    }

    void textsAreEscaped()
    {
        const QString text = "\"quoted\" \\ \n\r\t\x01";
        const QByteArray json = JsonWriter::write(text);
        // The last character has no short escape, so it is written by its code.
        QCOMPARE(json, "\"\\\"quoted\\\" \\\\ \\n\\r\\t\\u0001\"");
        QString back;
        QVERIFY(JsonReader(JsonReader::Settings).read(json, back));
        QCOMPARE(back, text);
    }

    void numbersReadBackEqual()
    {
        // The fixed seed gives the same numbers in each run, so a failure can be repeated.
        std::mt19937_64 random(7);
        for (int i = 0; i < 20000; ++i) {
            // Random bits reach every magnitude, from the tiniest numbers to the largest. They
            // also give infinities and NaN, which JSON can't express and which are skipped below.
            const double number = std::bit_cast<double>(random());
            const float single = float(std::uniform_real_distribution(-1e3, 1e3)(random));
            if (!std::isfinite(number))
                continue;
            const QByteArray text = JsonWriter::write(QList<double>{number, single});
            // Even the largest numbers are written with all their digits, without an exponent.
            QVERIFY2(!text.contains('e') && !text.contains('E'), text);
            QList<double> back;
            QVERIFY(JsonReader(JsonReader::Settings).read(text, back));
            QCOMPARE(back, QList<double>({number, single}));
            QList<float> singles;
            // A float may be written with fewer digits than the same number as a double, but must
            // still read back as the same float.
            QVERIFY(JsonReader(JsonReader::Settings).read(JsonWriter::write(QList<float>{single}), singles));
            QCOMPARE(singles, QList<float>{single});
        }
    }

    void nullIsNotEmpty()
    {
        Part part;
        // Empty but not null, so it is written. The null strings "secret" and "UUID" are left out
        // unless nulls are kept.
        part._class = "";
        QCOMPARE(JsonWriter::write(part), R"({"seq":0,"class":"","volume":1,"twice":0})");
        QCOMPARE(JsonWriter::write(part, JsonWriter::KeepNulls),
                 R"({"seq":0,"class":"","volume":1,"secret":null,"UUID":null,"twice":0})");

        const QByteArray nulls = R"({"volume":null,"class":null,"seq":null})";
        for (const auto rules : {JsonReader::Settings, JsonReader::Replies, JsonReader::Records}) {
            // Set again in each round, because the round before may have changed them.
            part.seq = 1;
            part._class = "c";
            part.volume = 5;
            QVERIFY(JsonReader(rules).read(nulls, part));
            const bool kept = rules != JsonReader::Records;
            QCOMPARE(part.seq, kept ? 1 : 0);
            QCOMPARE(part._class.isNull(), !kept);
            // Records sets the zero of the type, not the default of 1 that the field is declared
            // with.
            QCOMPARE(part.volume, kept ? 5.f : 0.f);
        }
    }

    // Reading changes only the members that the JSON contains. It adds to lists and maps.
    void readingPopulates()
    {
        Everything all;
        all.numbers = {1};
        all.names = {{1, "one"}, {2, "two"}};
        all.part.seq = 7;
        all.inner = std::make_shared<Everything>();
        // Remembered to show that the existing object is filled in, not replaced by another.
        const Everything *inner = all.inner.get();
        JsonReader reader(JsonReader::Settings);
        QVERIFY(
            reader.read(R"({"numbers":[2],"names":{"3":"three","1":"new"},"part":{"CLASS":"c","secret":"s"},)"
                        R"("inner":{"small":1},"unknown":[{}]})",
                        all));
        QCOMPARE(all.numbers, QList<int>({1, 2}));
        // An existing key gets its new value at its old place, and a new key is added at the end.
        QCOMPARE(JsonWriter::write(all.names), R"({"1":"new","2":"two","3":"three"})");
        QCOMPARE(all.part.seq, 7);
        QCOMPARE(all.part._class, "c");
        QVERIFY(all.part.secret.isNull());
        QCOMPARE(all.inner.get(), inner);
        QCOMPARE(inner->small, 1);
    }

    void valuesAreConvertedToTheTypeOfTheirMember_data()
    {
        QTest::addColumn<QByteArray>("json");
        QTest::addColumn<QByteArray>("settings"); // null if the strict reader reports an error
        // What the lenient reader makes of it
        QTest::addColumn<QByteArray>("replies");

        const auto row = [](const char *json, const char *settings, const char *replies) {
            QTest::newRow(json) << QByteArray(json) << QByteArray(settings) << QByteArray(replies);
        };
        row(R"({"large":"12"})", R"("large":12)", R"("large":12)");
        row(R"({"large":12.0})", R"("large":12)", R"("large":12)");
        // Not rounded: the member keeps its 0.
        row(R"({"large":12.5})", nullptr, R"("large":0)");
        row(R"({"large":1e30})", nullptr, R"("large":0)");
        row(R"({"large":""})", R"("large":0)", R"("large":0)");
        row(R"({"large":true})", nullptr, R"("large":0)");
        // One more than the type can hold, which is an error.
        row(R"({"small":256})", nullptr, R"("small":0)");
        row(R"({"single":"0.5"})", R"("single":0.5)", R"("single":0.5)");
        row(R"({"yes":1})", R"("yes":true)", R"("yes":true)");
        row(R"({"yes":"true"})", R"("yes":true)", R"("yes":true)");
        row(R"({"text":12})", R"("text":"12")", R"("text":"12")");
        row(R"({"text":0.5})", R"("text":"0.5")", R"("text":"0.5")");
        // The member stays null and is left out, so "time" directly follows "mood" in the expected
        // text.
        row(R"({"text":["a"]})", nullptr, R"("mood":0,"time")");
        // An empty list is accepted as an empty map. A list with elements, as in the next row,
        // isn't.
        row(R"({"names":[]})", R"("names":{})", R"("names":{})");
        row(R"({"names":["a"]})", nullptr, R"("names":{})");
        row(R"({"names":{"a":"x","2":"y"}})", nullptr, R"("names":{"2":"y"})");
        row(R"({"names":{"1":null}})", R"("names":{"1":null})", R"("names":{"1":null})");
        // Elements that don't fit are dropped, null included, and the rest move up.
        row(R"({"numbers":[1,"a",null,3]})", nullptr, R"("numbers":[1,3])");
        // A wrong member doesn't spoil its record: "seq" keeps its 0, and "class" is still read.
        row(R"({"parts":[{"seq":"a","class":"c"},null]})", nullptr, R"("parts":[{"seq":0,"class":"c",)");
        row(R"({"bytes":"?"})", nullptr, R"("mood":0,"time")");
        row(R"({"time":"0000-00-00 00:00:00"})", nullptr, R"("time":"0001-01-01T00:00:00")");
        row(R"({"time":"2021-05-03 08:30:00"})", R"("time":"2021-05-03T08:30:00")",
            R"("time":"2021-05-03T08:30:00")");
        // The lenient reader goes on with the members after the wrong one.
        row(R"({"time":"soon","small":1})", nullptr, R"("small":1)");
    }
    void valuesAreConvertedToTheTypeOfTheirMember()
    {
        QFETCH(QByteArray, json);
        QFETCH(QByteArray, settings);
        QFETCH(QByteArray, replies);

        JsonReader strict(JsonReader::Settings);
        const QByteArray text = rewritten<Everything>(json, strict);
        // Never more than one, because the strict reader stops at the first error.
        QCOMPARE(strict.errors().size(), settings.isNull() ? 1 : 0);
        // For rows with an error, this is empty, and every text contains an empty one. Only the
        // number of errors counts there.
        QVERIFY2(text.contains(settings), text);

        JsonReader lenient(JsonReader::Replies);
        const QByteArray reply = rewritten<Everything>(json, lenient);
        QVERIFY2(reply.contains(replies), reply);
    }

    void errorsNameTheMemberNotTheValue()
    {
        Part part;
        JsonReader reader(JsonReader::Settings);
        QVERIFY(!reader.read(R"({"class":"kept","seq":"s3cret","volume":2})", part));
        // Tells the kind of value that was found, but not the value itself, which may be
        // confidential.
        QCOMPARE(reader.errors(), QStringList{"Part.seq: expected a whole number, found string"});
        QCOMPARE(part._class, "kept");
        // The member comes after the wrong one, so the strict reader never got to it.
        QCOMPARE(part.volume, 1.f);

        // Nothing, texts that break off, two values, two that are no object, and a comma too many.
        // Even the lenient reader refuses them, with a single error each.
        for (const char *broken : {"", "{", "{\"seq\":1", "{} {}", "[]", "null", "{\"seq\":1,}"}) {
            JsonReader replies(JsonReader::Replies);
            QVERIFY2(!replies.read(broken, part), broken);
            QCOMPARE(replies.errors().size(), 1);
        }
    }
};

QTEST_GUILESS_MAIN(tst_Json)
#include "tst_Json.moc"
