/*
 * Checks how three versions of a row are combined: the one before the user's edit, the user's own,
 * and the one that others have stored. The rules depend on the tag of each column, so Row has a
 * column for each rule, and rowWith() builds rows in memory that differ in a single column. The
 * tables can therefore give a column by name and its values as text. Merging an edit, restoring
 * one that was overwritten, finding the version that a later edit is based on, and placing photos
 * in JSON are tested separately.
 */
#include "platform/data/Reflect.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/outbox/JsonParts.h"
#include "storage/outbox/Merging.h"

#include <QtTest>

namespace {

struct Row : DB_TableBase_rsc {
    RECORD(Row, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    // Without a tag, a text is one value. If both sides have changed it, the user's value wins as
    // a whole: a became b here and c there, and the result is b.
    FIELD(QString, plain);
    // Merged line by line, so that additions of both sides survive.
    FIELD(QString, lines, Lines{});
    // A JSON list that is merged by element: the others' list comes first, and the user's new
    // elements follow.
    FIELD(QString, list, Parts{});
    // There is room for one photo, so if both sides have replaced it, that of the others stays.
    FIELD(QString, photo, OnePhoto{});
    // The others' 9 wins over the user's 2, so a user's step can't reopen a closed report.
    FIELD(int, state, ByStep{9});
    // An older value that comes back is left alone. After 1 was changed to 2, a row with 1 keeps
    // the 1, whereas the state column gets its 2 back.
    FIELD(int, stock, NotRestored{});
    FIELD(DateTime, time);
    // The user's value is never merged in, since the column isn't sent: with 2 here and 1 there,
    // the result is 1.
    FIELD(QString, sync_time, NoUpload{});
};

const RecordType &type = recordType<Row>();

// A row with this value in one column, as text.
std::shared_ptr<Row> rowWith(const QString &column, const QString &value)
{
    // The other columns keep their defaults, so they are equal in all versions and can't influence
    // a result. A column that isn't a text is filled as an int, so the time column can't be used
    // here.
    const auto row = std::make_shared<Row>();
    const FieldInfo &field = *type.field(column);
    if (field.type->kind == ValueType::Text)
        field.value<QString>(row.get()) = value;
    else
        field.value<int>(row.get()) = value.toInt();
    return row;
}

QString valueIn(const QString &column, const DB_TableBase *row)
{
    const FieldInfo &field = *type.field(column);
    return field.type->kind == ValueType::Text ? field.value<QString>(row)
                                               : QString::number(field.value<int>(row));
}

} // namespace

REFLECT(Row)

class tst_Merging : public QObject {
    Q_OBJECT

private slots:
    void merged_data()
    {
        QTest::addColumn<QString>("column");
        QTest::addColumn<QString>("before");
        QTest::addColumn<QString>("mine");
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("merged");
        QTest::addColumn<bool>("isTouched");
        const auto row = [](const char *name, const QStringList &cells, bool isTouched = false) {
            // The five cells are the column, the three versions and the result, in the order of
            // the columns above.
            QTest::newRow(name) << cells[0] << cells[1] << cells[2] << cells[3] << cells[4] << isTouched;
        };
        // Others haven't changed the column: it gets exactly what the user entered.
        row("repeated and blank lines", {"lines", "a", "a\nx\n\nb\n\nx", "a", "a\nx\n\nb\n\nx"});
        row("a line at the top", {"lines", "a\nb", "c\na\nb", "a\nb", "c\na\nb"});
        row("an emptied text", {"lines", "a", "", "a", ""});
        row("another order of photos",
            {"list", R"(["a","b"])", R"(["c","b","a"])", R"(["a","b"])", R"(["c","b","a"])"});
        row("a replaced photo", {"photo", "a", "b", "a", "b"});
        row("a state", {"state", "1", "2", "1", "2"});
        // Others have changed it.
        row("only they", {"lines", "a", "a", "a\nb", "a\nb"});
        // The user has put x on top and the others have put y at the end. Both additions stay,
        // around the common lines a and b.
        row("both texts", {"lines", "a\nb", "x\na\nb", "a\nb\ny", "x\na\nb\ny"});
        row("both values", {"plain", "a", "b", "c", "b"});
        row("both lists", {"list", R"(["a"])", R"(["a","b"])", R"(["a","c"])", R"(["a","c","b"])"});
        row("both photos", {"photo", "a", "b", "c", "c"});
        row("a closed report", {"state", "1", "2", "9", "9"});
        row("a column that isn't sent", {"sync_time", "1", "2", "1", "1"});
        // The user's value equals the earlier one and would count as unchanged, so the others' b
        // would win. Because the column is listed as touched, a stays.
        row("a value that the user has confirmed", {"plain", "a", "a", "b", "a"}, true);
    }
    void merged()
    {
        QFETCH(QString, column);
        QFETCH(QString, before);
        QFETCH(QString, mine);
        QFETCH(QString, theirs);
        QFETCH(bool, isTouched);
        const auto merged =
            Merging::merged(rowWith(column, before).get(), *rowWith(column, mine), *rowWith(column, theirs),
                            isTouched ? QStringList(column) : QStringList());
        QTEST(valueIn(column, merged.get()), "merged");
    }

    // The user has sent an edit, or several, and then others send an older version of the row.
    void lost_data()
    {
        QTest::addColumn<QString>("column");
        QTest::addColumn<QStringList>("versions"); // before the first edit, and after each one
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("restored");
        const auto row = [](const char *name, const QString &column, const QStringList &versions,
                            const QString &theirs, const QString &restored) {
            QTest::newRow(name) << column << versions << theirs << restored;
        };
        // The user had changed a to b. If a comes back, an older version has overwritten the edit,
        // and b is restored.
        row("an old value", "plain", {"a", "b"}, "a", "b");
        // The value c never occurred in the user's edits, so it is a real change by others and
        // stays.
        row("another value", "plain", {"a", "b"}, "c", "c");
        row("the first value", "plain", {"a", "b", "c"}, "a", "c");
        row("the value between two edits", "plain", {"a", "b", "c"}, "b", "c");
        row("a text", "lines", {"a", "b", "b\n\nb"}, "b", "b\n\nb");
        // The others' text lacks the user's new line but has one of its own. The line is added
        // again, and theirs stays.
        row("a text that others have also changed", "lines", {"a", "a\nb"}, "c\na", "c\na\nb");
        row("a text that others have added to", "lines", {"a", "a\nb"}, "a\nb\nc", "a\nb\nc");
        // The server has changed the line break and replaced a character. That is still the user's
        // text, so it isn't sent once more.
        row("a text that the server has changed", "lines", {"a", "a\nb💧"}, "a\r\nb?", "a\r\nb?");
        row("a list", "list", {"[]", R"(["a"])"}, R"(["b"])", R"(["b","a"])");
        // The same list with other spaces isn't a change, so the notation of the server is kept.
        row("a list in another notation", "list", {"[]", R"(["a"])"}, R"([ "a" ])", R"([ "a" ])");
        row("a column without a value", "plain", {"a", QString()}, "a", "a"); // the request didn't contain it
        row("the stock", "stock", {"1", "2"}, "1", "1");
        row("a state", "state", {"1", "2"}, "1", "2");
    }
    void lost()
    {
        QFETCH(QString, column);
        QFETCH(QStringList, versions);
        QFETCH(QString, theirs);
        QList<Merging::AcceptedEdit> edits;
        // Neighbouring versions become one edit each: a, b, c gives the edits from a to b and from
        // b to c.
        for (qsizetype i = 1; i < versions.size(); ++i)
            edits.append({rowWith(column, versions[i - 1]), rowWith(column, versions[i])});
        const auto row = rowWith(column, theirs);
        const Merging::Overwritten lost = Merging::overwritten(edits, *row);
        // What was overwritten is itself a pair of versions, so the ordinary merge can apply it to
        // the others' row.
        const auto restored = Merging::merged(lost.before.get(), *lost.mine, *row);
        QTEST(valueIn(column, restored.get()), "restored");
        // Columns are reported exactly when restoring changes the value. Otherwise a row would be
        // sent for nothing, or a loss would go unreported.
        QCOMPARE(lost.columns.isEmpty(), valueIn(column, restored.get()) == theirs);
    }

    // Others have set the old value again, and the user has sent it with a later edit of another column.
    void oldValueThatWasSent()
    {
        const auto before = rowWith("plain", "a"), sent = rowWith("plain", "b");
        // The second edit started from a and sent a, so the older change to b no longer counts.
        QCOMPARE(Merging::overwritten({{before, sent}, {before, before}}, *before).columns, QStringList());
    }

    // The response to an edit was lost. A later edit is based on it if the server has received it, although
    // it may have stored it differently.
    void basis()
    {
        const auto before = rowWith("plain", "a"), sent = rowWith("plain", "a💧\nb");
        QCOMPARE(Merging::basis(before, sent, *rowWith("plain", "a💧\nb")), sent);
        // The line break and the emoji have changed on the server, but this is still recognised as
        // the version that was sent.
        QCOMPARE(Merging::basis(before, sent, *rowWith("plain", "a?\r\nb")), sent);
        QCOMPARE(Merging::basis(before, sent, *rowWith("plain", "a")), before);
        QCOMPARE(Merging::basis(before, nullptr, *before), before);
        // The plain a mustn't pass for an altered form of the text with the emoji, since it equals
        // the version before the edit.
        const auto withDrop = rowWith("plain", "a💧");
        QCOMPARE(Merging::basis(before, withDrop, *before), before);
        // An attempt that changed nothing leaves no trace in the row.
        QCOMPARE(Merging::basis(before, rowWith("plain", "a"), *before), before);
    }

    // The server stores times in whole seconds. Its row is still the one that was sent.
    void fractionsOfSecondsAreIgnored()
    {
        const auto sent = std::make_shared<Row>(), row = std::make_shared<Row>();
        row->time = DateTime(2027, 1, 5, 8);
        // The sent time is half a second later than the stored one. Compared exactly, the edit
        // would look overwritten.
        sent->time = row->time.addSeconds(0.5);
        QCOMPARE(Merging::overwritten({{row, sent}}, *row).columns, QStringList());
    }

    void partsOfAColumn_data()
    {
        QTest::addColumn<QString>("before");
        QTest::addColumn<QString>("mine");
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("merged");
        // For example, "ab-" gives a in pic1, b in pic2 and an empty pic3. The digits are replaced
        // one after the other, so the letters mustn't be 1, 2 or 3 themselves.
        const auto places = [](const QString &letters) { // the JSON of three photo places; '-' is a free one
            QString text = R"({"pic1":"1","pic2":"2","pic3":"3"})";
            for (int i = 0; i < 3; ++i)
                text.replace(QString(R"("%1")").arg(i + 1),
                             letters[i] == '-' ? R"("")" : '"' + letters.mid(i, 1) + '"');
            return text;
        };
        const auto photos = [&](const char *name, const char *before, const char *mine, const char *theirs,
                                const char *merged) {
            QTest::newRow(name) << places(before) << places(mine) << places(theirs) << places(merged);
        };
        photos("two places", "a--", "ab-", "a-c", "abc");
        // Both sides have used the second place. The photo of the others stays there, and the
        // user's moves on to the third.
        photos("one place", "a--", "ab-", "ac-", "acb");
        // The search for a free place goes forward from the wanted one: the third place is taken
        // although the first is free too.
        photos("the next free place is behind it", "---", "-b-", "-c-", "-cb");
        photos("a photo in place of another", "a--", "b--", "a-c", "b-c");
        photos("two in place of another", "a--", "b--", "c--", "cb-");
        photos("a removal", "ab-", "a--", "ab-", "a--");
        // The user removed b, but the others have already put c in its place. The removal concerns
        // b, so c stays.
        photos("a removal of a new one", "ab-", "a--", "ac-", "ac-");
        photos("a photo that arrived", "a--", "ab-", "ab-", "ab-");
        // With all places taken, the user's photo isn't dropped but waits under the extra key
        // "+3".
        QTest::newRow("none is free") << places("---") << places("d--") << places("abc")
                                      << R"({"pic1":"a","pic2":"b","pic3":"c","+3":"d"})";
        // The others have emptied the second place, so the waiting d moves there and its extra key
        // disappears.
        QTest::newRow("one is free again")
            << places("abc") << R"({"pic1":"a","pic2":"b","pic3":"c","+3":"d"})" << places("a-c")
            << places("adc");
        // The user has removed a and added c, and the others have added d. All three changes are
        // applied.
        QTest::newRow("a list") << R"(["a","b"])"
                                << R"(["b","c"])"
                                << R"(["a","b","d"])"
                                << R"(["b","d","c"])";
        // An empty text counts as an empty list.
        QTest::newRow("an empty list") << ""
                                       << R"([{"id":"1"}])"
                                       << ""
                                       << R"([{"id":"1"}])";
    }
    void partsOfAColumn()
    {
        QFETCH(QString, before);
        QFETCH(QString, mine);
        QFETCH(QString, theirs);
        QTEST(JsonParts::merged(before, mine, theirs), "merged");
    }

    // Removes the waiting photos from a row and leaves the three places as they are. If there is
    // nothing to remove, the result is null, so a caller can tell that the row needs no change.
    void withoutUnplaced()
    {
        const QString waiting = R"({"pic1":"a","pic2":"b","pic3":"c","+3":"d"})";
        const auto placed = Merging::withoutUnplaced(*rowWith("list", waiting));
        QCOMPARE(valueIn("list", placed.get()), R"({"pic1":"a","pic2":"b","pic3":"c"})");
        QVERIFY(!Merging::withoutUnplaced(*placed));
    }
};

QTEST_MAIN(tst_Merging)
#include "tst_Merging.moc"
