/*
 * Checks a three-way, line-based text merge: a common base and two edited texts go in, one merged
 * text comes out. Qt Test runs the data function first, then calls the test of the same name once
 * for each row. The remaining tests pass literal or generated texts directly, because the
 * one-letter notation can't express them.
 */
#include "storage/outbox/TextMerge.h"

#include <QTest>

// The tests describe a text by one letter for each line, and "." for a blank one.
class tst_TextMerge : public QObject {
    Q_OBJECT

    static QString text(const QString &lines)
    {
        QStringList text;
        // Joining puts no newline after the last line, so "a." becomes "a\n", while "" and "."
        // both give an empty string.
        for (const QChar line : lines)
            text += line == '.' ? QString() : QString(line);
        return text.join('\n');
    }

private slots:
    void changesByTwoPeopleAreMerged_data()
    {
        QTest::addColumn<QString>("base");
        QTest::addColumn<QString>("mine");
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<QString>("merged");
        // The values must be streamed in the order of the columns above.
        const auto row = [](const char *name, const char *base, const char *mine, const char *theirs,
                            const char *merged) { QTest::newRow(name) << base << mine << theirs << merged; };
        row("only mine", "axb", "..bxaxx.", "axb", "..bxaxx.");
        row("only theirs", "axb", "axb", "..bxaxx.", "..bxaxx.");
        row("I emptied it", "ab", "", "ab", "");
        row("the same change", "ab", "xaby", "xaby", "xaby");
        row("different places", "abcdef", "aXcdef", "abcdYf", "aXcdYf");
        row("repeated and blank lines", "x.x.x", "x.x.x.m", "t.x.x.x", "t.x.x.x.m");
        row("moved and removed lines", "abcdefg", "bcdaefg", "abcdef", "bcdaef");

        // Where both changed the same place, both versions are expected, theirs first.
        row("both began the text", "", "m", "t", "tm");
        row("both added a line at the end", "a", "am", "at", "atm");
        row("both replaced a line", "abc", "amc", "atc", "atmc");
        // Changes that touch count as one place: theirs turns "bc" into "tc", mine into "bm",
        // which gives "tcbm" between "a" and "d".
        row("neighbouring lines", "abcd", "abmd", "atcd", "atcbmd");
        // A change wins over a removal, whichever side made it.
        row("I changed what they removed", "abc", "amc", "ac", "amc");
        row("they changed what I removed", "abc", "ac", "atc", "atc");
        row("I emptied what they extended", "a", "", "at", "at");

        // Lines that both sides share in a conflict appear once, and only the differing parts are
        // put one after the other.
        row("the same beginning", "", "xym", "xyt", "xytm");
        row("the same end", "", "mxy", "txy", "tmxy");
        row("the same line between", "", "mxn", "txu", "tmxun");
        row("an unchanged line between", "axb", "mxn", "txu", "tmxun");
        row("theirs contains mine", "", "x", "txu", "txu");
        row("mine contains theirs", "", "mxn", "x", "mxn");
        row("a blank line at the end", "a", "a.", "at", "at.");
        row("the server drops blank lines at the ends", ".a.", ".m.", "a", ".m.");
    }
    void changesByTwoPeopleAreMerged()
    {
        QFETCH(QString, base);
        QFETCH(QString, mine);
        QFETCH(QString, theirs);
        QFETCH(QString, merged);
        QCOMPARE(TextMerge::merged(text(base), text(mine), text(theirs)), text(merged));
    }

    void blanksAtTheEndsOfLinesMakeNoDifference()
    {
        QCOMPARE(TextMerge::merged("", "a ", "a"), "a");
        // Theirs differs from the base only by the trailing blank, so only mine counts as changed.
        QCOMPARE(TextMerge::merged("a ", "a b", "a"), "a b");
        QCOMPARE(TextMerge::merged("", " a \nb \nc", " a \nb"), " a \nb \nc");
        QCOMPARE(TextMerge::merged("a", "a\nb", "x\r\na\r\nb"), "x\r\na\r\nb");
    }

    void hugeTextsAreKept()
    {
        const auto lines = [](int from) {
            QStringList lines;
            for (int i = 0; i < 20'000; ++i)
                lines += QString::number(from + i);
            return lines.join('\n');
        };
        const QString base = lines(0), mine = lines(100'000), theirs = base + "\nt";
        QCOMPARE(TextMerge::merged(base, base + "\nm", theirs), theirs + "\nm");
        // Mine shares no line with the base, so the whole text is one conflict and their 20,001
        // lines come before my 20,000.
        QCOMPARE(TextMerge::merged(base, mine, theirs), theirs + '\n' + mine);
    }
};

// The moc file is included below because the Q_OBJECT class is defined in a .cpp file.
QTEST_MAIN(tst_TextMerge)
#include "tst_TextMerge.moc"
