/*
 * Loads small widgets from templates given as text, and checks how they are found by ID and
 * destroyed, and how dates and names are written. A class is loaded from the template "UI/" plus
 * its name without the namespace, so initTestCase() has to register UIRow and provide the
 * templates first. The tests share the loaded widgets and the translator's language, so what one
 * test leaves behind is there for the next.
 */
#include "core/texts/Translator.h"
#include "platform/Types.h"
#include "platform/time/Clock.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "ui/notifications/UIUtility.h"
#include "ui/notifications/WelmarUIBase.h"

#include <QTest>

namespace Trial {
class UIRow : public Welmar::UI::UIBase {
    Q_OBJECT
};
class UINothing : public Welmar::UI::UIBase {
    Q_OBJECT
};
} // namespace Trial

using Welmar::UI::UIBase;

class tst_WelmarUIBase : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        Templates::know<Trial::UIRow>();
        Clock::stepByHand(true);
        Templates::provide("UI/UIRow", "import Caretaker\nNode { UIRow {} }");
        Templates::provide("UI/UINothing", "import Caretaker\nNode { }");
    }

    void cleanupTestCase() { Stage::close(); }

    void loadsByClass()
    {
        // This row isn't destroyed, so it still exists, with its ID unset, while findsByIdentity()
        // runs.
        QVERIFY(UIUtility::Load<Trial::UIRow>());
        // A failed load must not leave its node among the roots.
        const auto before = Scenes::roots().size();
        QVERIFY(!UIUtility::Load<Trial::UINothing>()); // the template lacks the component
        QVERIFY(!UIUtility::Load<UIBase>());
        QCOMPARE(Scenes::roots().size(), before);
    }

    void findsByIdentity()
    {
        auto *row = UIUtility::Load<Trial::UIRow>();
        QVERIFY(!UIBase::Find("left-panel"));
        row->ID = "left-panel";
        // Inactive widgets are found too.
        row->node()->setActive(false);
        QCOMPARE(UIBase::Find("left-panel"), QList<UIBase *>{row});
        row->ID = "";
        QCOMPARE(UIBase::Find(""), QList<UIBase *>{row}); // widgets whose ID was never set aren't found
        row->DestroySelf();
        QVERIFY(!UIBase::Find(""));
    }

    void reportsItsDestructionOnce()
    {
        int farewells = 0;
        const auto load = [&] {
            auto *row = UIUtility::Load<Trial::UIRow>();
            row->OnDestroySelf = [&] { ++farewells; };
            return Ref(row);
        };
        auto row = load();
        row->DestroySelf();
        QVERIFY(!row);
        QCOMPARE(farewells, 1);

        row = load();
        row->DestroySelf(2);
        Clock::step(1.9);
        QVERIFY(row);
        Clock::step(0.2);
        QVERIFY(!row);
        QCOMPARE(farewells, 2);

        row = load();
        // The callback of a delayed destruction comes at its own time even if the row is gone
        // earlier: not yet after 1 s, but after 2.1 s.
        row->DestroySelf(2);
        row->node()->destroyNow(); // as when the row's page is closed
        Clock::step(1);
        QCOMPARE(farewells, 2);
        Clock::step(1.1);
        QCOMPARE(farewells, 3);
    }

    void writesDates()
    {
        const DateTime afternoon(2021, 3, 5, 15, 4, 9), midnight(2021, 3, 5, 0, 4, 9);
        Translator::SetLang("en");
        QCOMPARE(UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(afternoon), "2021/03/05 Fri PM 03:04:09");
        // On the 12-hour clock, 15 becomes 03, and hour 0 becomes 12, not 00.
        QCOMPARE(UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(midnight), "2021/03/05 Fri AM 12:04:09");
        QCOMPARE(UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(afternoon, false), "2021/03/05 Fri PM");
        Translator::SetLang("zhtw");
        QCOMPARE(UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(afternoon), "2021/03/05 週五 下午 03:04:09");
    }

    void emptyNamesAreShownAsOther()
    {
        // QString tells a null string from an empty one, but both must get the replacement name.
        for (const QString &empty : {QString(), QString("")})
            QCOMPARE(UIUtility::ToString_Other(empty), Translator::Translate("[[未分類]]"));
        QCOMPARE(UIUtility::ToString_Other("Walls"), "Walls");
    }
};

QTEST_MAIN(tst_WelmarUIBase)
#include "tst_WelmarUIBase.moc"
