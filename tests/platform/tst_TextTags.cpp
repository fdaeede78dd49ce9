/*
 * Checks how bold and colour tags in a text become styled text, first as strings and then by
 * measuring labels. The string tests feed toStyledText and compare the result, where a null result
 * means that the text stays plain. The last test lays out the same words with and without tags in
 * two labels and expects equal sizes.
 */
#include "platform/graphics/Label.h"
#include "platform/graphics/TextTags.h"

#include <QtTest>

class tst_TextTags : public QObject {
    Q_OBJECT

private slots:
    void onlyOurTagsCount_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("styled"); // null if the text is shown as plain text
        QTest::newRow("plain") << "10 < 20 & more" << QString();
        QTest::newRow("foreign") << "<img src='http://a/b.png'><i>x</i>" << QString();
        QTest::newRow("without end") << "<b>x" << QString();
        QTest::newRow("without begin") << "x</color>" << QString();
        // Five hex digits form no colour, so the whole text stays plain even though the tags pair
        // up.
        QTest::newRow("bad colour") << "<color=#12345>x</color>" << QString();
        QTest::newRow("bold") << "a <b>b</b>"
                              << "a <b>b</b>";
        QTest::newRow("colour") << "<color=#12aBcd>x</color>"
                                << "<font color=\"#12aBcd\">x</font>";
        // The alpha moves from the end to the front: 11 22 33 and alpha 44 become 44 11 22 33, the
        // order in which Qt reads eight digits.
        QTest::newRow("colour and alpha") << "<color=#11223344>x</color>"
                                          << "<font color=\"#44112233\">x</font>";
        QTest::newRow("nested") << "<b><color=black>[ ]</color></b> x"
                                << "<b><font color=\"black\">[ ]</font></b> x";
        QTest::newRow("others stay text") << "<b>1 < 2</b> & <i>\"x\"</i> <b>"
                                          << "<b>1 &lt; 2</b> &amp; &lt;i&gt;\"x\"&lt;/i&gt; &lt;b&gt;";
        QTest::newRow("typed inside") << "<color=black>a <b> b</color>"
                                      << "<font color=\"black\">a &lt;b&gt; b</font>";
        // Styled text would collapse runs of spaces, so they become no-break spaces. The
        // zero-width space after the run of three gives the line a place to break again; the run
        // that starts a line gets none.
        QTest::newRow("lines and spaces") << "<b>a</b>\n  b   c"
                                          << "<b>a</b><br>&nbsp;&nbsp;b&nbsp;&nbsp;&nbsp;\u200bc";
        QTest::newRow("one that holds a line together") << "no.\u00a0<b>2</b>"
                                                        << "no.&nbsp;<b>2</b>";
    }

    void onlyOurTagsCount()
    {
        QFETCH(QString, text);
        QFETCH(QString, styled);
        QCOMPARE(TextTags::toStyledText(text), styled);
    }

    void tagsDontSplitWords()
    {
        // A tag would otherwise allow a break beside it. The word joiner goes inside the bold tag,
        // between the arrow and the word it belongs to.
        QCOMPARE(TextTags::toStyledText("No 1 ▶<b>Failed</b> 12 <b>HP</b>", true),
                 "No 1 ▶<b>\u2060Failed</b> 12&nbsp;<b>HP</b>");
    }

    void tagsDontChangeTheSizeOfATextBlock_data()
    {
        QTest::addColumn<QString>("text");
        for (const char *text :
             {"@a& b@ < c", "@a@  b", "  @  a@", "a @b@ c", "a@ b @c", "a\n @b@\nlonger c", "@a@\n\nb"})
            QTest::newRow(QByteArray(text).replace("\n", "|")) << text;
    }

    void tagsDontChangeTheSizeOfATextBlock()
    {
        QFETCH(QString, text);
        Label plain, tagged;
        plain.setText(QString(text).remove('@'));
        const qsizetype middle = text.lastIndexOf('@');
        // The last @ has to become the closing tag first, because the second replace turns what is
        // left into opening tags. The plain label works on a copy, so the marks are still in the
        // text here.
        tagged.setText(text.replace(middle, 1, "</color>").replace('@', "<color=#008000>"));
        tagged.setSupportRichText(true);
        QCOMPARE(tagged.textFormat(), Label::StyledText);
        QCOMPARE(tagged.implicitWidth(), plain.implicitWidth());
        QCOMPARE(tagged.implicitHeight(), plain.implicitHeight());
    }
};

QTEST_MAIN(tst_TextTags)
#include "tst_TextTags.moc"
