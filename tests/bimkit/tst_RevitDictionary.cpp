/*
 * Checks that Revit's enumeration values are translated through a dictionary that INIT loads for
 * the current language and DestroySelf empties. The first test uses the normal texts, the second
 * puts its own files in place and changes the language before each INIT. Since the dictionary is
 * shared, the result of a load depends on the one before it.
 */
#include "PackagedFiles.h"
#include "bimkit/revit/BuiltInCategory.h"
#include "bimkit/revit/BuiltInParameterGroup.h"
#include "bimkit/revit/RevitDictionary.h"
#include "core/texts/Lexical.h"
#include "planned/bimkit/RevitEnumerations.h"
#include "platform/time/Clock.h"

#include <QStandardPaths>
#include <QTest>

class tst_RevitDictionary : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QStandardPaths::setTestModeEnabled(true);
        Clock::stepByHand(true);
    }

    void translatesCategoriesAndGroups()
    {
        QVERIFY(RevitDictionary::GetText(BuiltInCategory::OST_Walls).isNull());
        RevitDictionary::INIT();
        QCOMPARE(RevitDictionary::GetText(BuiltInCategory(-2001140)), "機械設備");
        QCOMPARE(RevitDictionary::GetText(BuiltInCategory::OST_Walls), "牆");
        QCOMPARE(RevitDictionary::GetText(BuiltInParameterGroup(-5000119)), "約束");
        // A number without an entry gives a null string, and so does OST_MatchAll, though it is a
        // named value.
        QVERIFY(RevitDictionary::GetText(BuiltInCategory(-5)).isNull());
        QVERIFY(RevitDictionary::GetText(BuiltInCategory::OST_MatchAll).isNull());
        RevitDictionary::DestroySelf();
        QVERIFY(RevitDictionary::GetText(BuiltInCategory::OST_Walls).isNull());
    }

    void keepsItsTextsUntilOthersAreThere()
    {
        const PackagedFiles files({
            {"text/Streaming/trial/Revit.json",
             R"({"BuiltInCategory": {"LabelStringsDict": {"OST_Walls": ""}},
                 "UnitType": {"LabelStringsDict": {"UT_Length": "長度"}}})"},
            {"text/Streaming/broken/Revit.json", R"({"BuiltInCategory": )"},
        });
        const auto read = [](const QString &language) {
            Lexical::Instance().SetLang(language);
            RevitDictionary::INIT();
            return RevitDictionary::GetText(BuiltInCategory::OST_Walls);
        };
        // The label for walls is present but empty in this file, which reads as "未分類" and not as
        // an empty or null text.
        QCOMPARE(read("trial"), "未分類");
        QCOMPARE(RevitDictionary::GetText(UnitType::UT_Length), "長度");
        QVERIFY(RevitDictionary::GetText(DisplayUnitType::DUT_METERS).isNull());
        // There is no file for this language, so the texts of "trial" stay in use; this only shows
        // because "trial" was read just before.
        QCOMPARE(read("absent"), "未分類");
        // A file that exists but can't be parsed drops the old texts instead of keeping them.
        QVERIFY(read("broken").isNull());
        QCOMPARE(read("zhtw"), "牆");
    }
};

QTEST_MAIN(tst_RevitDictionary)
#include "tst_RevitDictionary.moc"
