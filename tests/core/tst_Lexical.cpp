/*
 * Looks up words of the interface by enum value and by text, and checks what is shown when the
 * table of a language is incomplete, broken, absent or already disposed of. Both tests use the one
 * shared instance and the second leaves it changed, so the first has to run before it.
 */
#include "PackagedFiles.h"
#include "core/texts/Lexical.h"
#include "core/tools/TaskHost.h"
#include "platform/time/Clock.h"

#include <QStandardPaths>
#include <QTest>

class tst_Lexical : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // Keeps the cache file apart from that of the real user.
        QStandardPaths::setTestModeEnabled(true);
        Clock::stepByHand(true);
    }

    void showsWords()
    {
        const Lexical &words = Lexical::Instance();
        QCOMPARE(words.Lang(), "zhtw");
        QCOMPARE(words[Words::load_distance], "顯示距離");
        QCOMPARE(words[Words::register_], "註冊");
        QCOMPARE(words[Words::未分類], "未分類");
        QCOMPARE(words[Words::none], "none");
        QCOMPARE(words["檢修導引"], "檢修導引");
        QCOMPARE(int(Words::養護廠商), 223);
        QCOMPARE(int(Words::檢修導引), 398);
        QCOMPARE(Lexical::Instance().GetLanguage().value("en"), "English");
        QVERIFY(!QStandardPaths::locate(QStandardPaths::CacheLocation, "Language.json").isEmpty());
    }

    void showsNamesWithoutATable()
    {
        const PackagedFiles files({
            {"text/Streaming/trial/Words.json", R"({"loading": "", "on": "On"})"},
            {"text/Streaming/broken/Words.json", R"({"loading": )"},
        });
        Lexical &words = Lexical::Instance();
        words.SetLang("trial");
        // An entry that is empty in the table is shown empty; only a missing one, like "off",
        // falls back to its name.
        QCOMPARE(words[Words::loading], "");
        QCOMPARE(words[Words::on], "On");
        QCOMPARE(words[Words::off], "off");

        // Has to be announced before the broken table is loaded. The test also fails if the
        // message doesn't come.
        QTest::ignoreMessage(QtCriticalMsg, QRegularExpression("^A task failed"));
        words.SetLang("broken");
        QCOMPARE(words[Words::on], "on");
        words.SetLang("absent");
        QCOMPARE(words[Words::on], "on");

        // Asks for the instance anew from here on instead of using the reference from above.
        TaskHost::Instance()->_Quit.raise();
        QCOMPARE(Lexical::Instance().Lang(), "zhtw");
        Lexical::Instance().Dispose();
        QCOMPARE(Lexical::Instance()[Words::load_distance], "load_distance");
    }
};

QTEST_MAIN(tst_Lexical)
#include "tst_Lexical.moc"
