/*
 * Checks where lines of mostly Chinese text may break. A table compares the pieces that WholeWords
 * finds with the expected ones, and the other tests change a Label's width, height and scale and
 * look at the lines that result. Letter size and text are set before the label is measured, since
 * the widths tried are fractions of the text's own width.
 */
#include "platform/graphics/Label.h"
#include "platform/graphics/WholeWords.h"

#include <QtTest>

class tst_WholeWords : public QObject {
    Q_OBJECT

private slots:
    void linesBreakBetweenWords_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("words");
        // A bar marks each place where a line may end. Numbers stay with their units, as in 235 巷,
        // and closing punctuation stays with the text before it. The first character of 𠮷野家 takes
        // two QChars, which must not be parted.
        const std::pair<const char *, const char *> texts[] = {
            {"電梯門板老化需更換", "電梯|門板|老化|需更換"},
            {"提報給本公司 - 陳志豪", "提報|給本公司 -|陳志豪"},
            {"建議 ，連線至 Wi-Fi", "建議 ，|連線至|Wi-Fi"},
            {"2026 年 12 月耗材盤點", "2026 年|12 月耗材|盤點"},
            {"第1次驗收 ▶未通過", "第1次|驗收|▶未通過"},
            {"A棟/B2/機房 9月24日 235 巷", "A棟/|B2/|機房|9月|24日|235 巷"},
            {"A棟 B1 梯間旁", "A棟|B1|梯間旁"},
            {"5 HP (kg/cm²) m³/h Fri AM", "5 HP|(kg/cm²)|m³/h|Fri AM"},
            {"2026/12/18 週五 上午 09:30", "2026/12/18|週五 上午|09:30"},
            {"Jan,Feb,Dec 1,250", "Jan,|Feb,|Dec|1,250"},
            {"機房日巡 正常", "機房|日巡|正常"},
            {"設備 名稱 數量", "設備|名稱|數量"},
            {"qingyan.example", "qingyan|.example"},
            {"機房日巡路線圖.pdf", "機房|日巡|路線圖|.pdf"},
            {"Non-return valve", "Non-|return|valve"},
            {"2026-12-24 09:30:00", "2026-12-24|09:30:00"},
            {"𠮷野家", "𠮷野家"},
            {"壓力錶編號", "壓力錶編號"},
            {"*養護商電話", "*養護商電話"},
            {"＊壓力錶編號", "＊壓力錶編號"},
            {"製造商電話號", "製造商|電話號"},
            {"", ""}};
        for (const auto &[text, words] : texts)
            QTest::newRow(text) << QString(text) << QString(words);
    }
    void linesBreakBetweenWords()
    {
        QFETCH(const QString, text);
        QFETCH(const QString, words);
        // The pieces contain invisible joiners and no-break spaces. They are turned back or
        // removed here so that the table can be written with ordinary characters.
        QString found = WholeWords::of(WholeWords::joined(text)).join('|').replace(QChar::Nbsp, ' ');
        found.remove(QChar(0x2060)).remove(QChar(0x200b));
        QCOMPARE(found, words);
    }

    void onlyTextsOfSeveralLinesAreChanged()
    {
        Label label;
        label.setWrapMode(Label::Wrap);
        label.setText("陳志豪 電梯");
        const double width = label.implicitWidth();
        label.setWidth(width);
        // The cast reads the text that the base class lays out, which may differ from what
        // Label::text() returns. At full width one line is enough, so both are equal.
        QCOMPARE(static_cast<QQuickText &>(label).text(), label.text());
        label.setWidth(width * 0.85); // room for half of the second word
        QCOMPARE(label.lineCount(), 2);
        // Three of the five characters take a little less than 0.6 of the width. A fourth on the
        // first line would exceed 0.62, so the limit shows that the second word moved down whole.
        QVERIFY(label.contentWidth() < width * 0.62);
        QCOMPARE(label.text(), "陳志豪 電梯");
        label.setText("2026/12/03 Thu AM");
        label.setWidth(label.implicitWidth() * 0.95);
        QCOMPARE(label.lineCount(), 2);
        // The first line contains only the date, because "Thu AM" isn't split.
        QVERIFY(label.contentWidth() < label.implicitWidth() * 0.7);
    }

    void wordsStayWholeOnceALowLabelGrows()
    {
        Label label;
        label.setWrapMode(QQuickText::Wrap);
        label.setElideMode(QQuickText::ElideRight);
        label.setLetters(20);
        label.setText("A棟/東梯/公共走廊/B2");
        // A height of 25 leaves room for one line of this size, so the text is elided at first.
        // The joiner found below, after the height has grown to 80, shows that the words are then
        // held together.
        label.setSize({label.widestLine() * 0.7, 25});
        QCOMPARE(label.lineCount(), 1);
        label.setHeight(80);
        QCOMPARE(label.lineCount(), 2);
        QVERIFY(label.QQuickText::text().contains("公\u2060共"));
    }

    void shrunkTextKeepsItsBaseline()
    {
        Label label;
        label.setVAlign(Label::AlignTop);
        label.setLetters(40);
        label.setText("Normal");
        // Both values are taken before shrinking, as the later checks compare with them. Scaling
        // back to 1 has to restore the baseline exactly, while 0.6 may move it by less than one
        // pixel.
        const double line = label.baselineOffset(), height = label.implicitHeight();
        label.shrink(0.6);
        QVERIFY(std::abs(label.baselineOffset() - line) < 1);
        QVERIFY(label.implicitHeight() < height);
        label.shrink(1);
        QCOMPARE(label.baselineOffset(), line);
    }
};

QTEST_MAIN(tst_WholeWords)
#include "tst_WholeWords.moc"
