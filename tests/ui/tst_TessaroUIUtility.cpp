/*
 * Compares the results of small helpers with known values: an MD5 hash, a Base64 text, the age of
 * a date in words, and the canvas group that belongs to a node. The ages are subtracted from the
 * present time during the run.
 */
#include "ui/helpers/TessaroUIUtility.h"

#include "core/texts/Translator.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"

#include <QtTest>

using namespace TessaroUI::Utility;

class tst_TessaroUIUtility : public QObject {
    Q_OBJECT

private slots:
    void encodings()
    {
        QCOMPARE(ToMD5("abc"), "90-01-50-98-3C-D2-4F-B0-D6-96-3F-7D-28-E1-7F-72");
        QCOMPARE(ToBase64("123"), "MTIz");
    }

    void howLongAgo_data()
    {
        QTest::addColumn<double>("minutes");
        QTest::addColumn<QString>("text");
        constexpr double day = 24 * 60;
        // Minutes, hours and days are cut to whole numbers, so 1.9 minutes give 1 and 6.5 days
        // give 6. Weeks aren't simply cut: 13.5 days give 2.
        QTest::newRow("soon") << -30. << "just now";
        QTest::newRow("now") << 0.9 << "just now";
        QTest::newRow("a minute") << 1.9 << "1 minute ago";
        QTest::newRow("minutes") << 45.5 << "45 minutes ago";
        QTest::newRow("an hour") << 119. << "1 hour ago";
        QTest::newRow("hours") << day - 1 << "23 hours ago";
        QTest::newRow("a day") << 2 * day - 1 << "yesterday";
        QTest::newRow("days") << 6.5 * day << "6 days ago";
        QTest::newRow("a week") << 7.5 * day << "1 weeks ago";
        QTest::newRow("weeks") << 13.5 * day << "2 weeks ago";
        // A null text stands for the date itself, which depends on the day of the run and is
        // therefore worked out in the test.
        QTest::newRow("a date") << 31.5 * day << QString();
        QTest::newRow("to come") << -2. * day << QString();
    }

    void howLongAgo()
    {
        QFETCH(double, minutes);
        QFETCH(QString, text);
        Translator::SetLang("en");
        const DateTime date = DateTime::now().addSeconds(-minutes * 60);
        QCOMPARE(GetPrettyDate(date), text.isNull() ? date.toString(u"yyyy/MM/dd") : text);
    }

    void findsTheOutermostCanvasGroup()
    {
        Node *canvas = Node::create("Canvas"), *page = Node::create("Page"), *row = Node::create("Row");
        page->setParentNode(canvas);
        row->setParentNode(page);
        page->add<CanvasGroup>();
        // The group on the page doesn't count, because the node at the top has none yet.
        QCOMPARE(FindCanvasRoot(row), nullptr);
        auto *group = canvas->add<CanvasGroup>();
        QCOMPARE(FindCanvasRoot(row), group);
        QCOMPARE(FindCanvasRoot(canvas), group);
    }
};

QTEST_MAIN(tst_TessaroUIUtility)
#include "tst_TessaroUIUtility.moc"
