#include "widgets/UILoadingPanel.h"

#include "CoreTypes.h"
#include "Types.h"
#include "UiTypes.h"
#include "time/Clock.h"
#include "tree/Living.h"
#include "tree/Stage.h"

#include <QTest>

class tst_UILoadingPanel : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        registerCoreTypes();
        registerUiTypes();
        Clock::stepByHand(true);
    }

    void cleanupTestCase()
    {
        Stage::close();
        Clock::step();
    }

    void thereIsOneWhileItIsWrittenTo()
    {
        const auto panels = [] { return Living::all<UILoadingPanel>().size(); };
        int killed = 0;
        UILoadingPanel::KillSelf(0, [&] { ++killed; });
        QCOMPARE(killed, 0);
        UILoadingPanel::SetTextInfo("<b>text</b>");
        UILoadingPanel::SetTextInfo("<b>其他</b>");
        QCOMPARE(UILoadingPanel::TextInfo(), "<b>其他</b>");
        QCOMPARE(panels(), 1);

        UILoadingPanel::KillSelf(0.5, [&] { ++killed; });
        UILoadingPanel::KillSelf();
        QCOMPARE(panels(), 0);
        UILoadingPanel::SetTextInfo("next"); // goes with the delayed call
        Clock::step(0.4);
        QCOMPARE(panels(), 1);
        Clock::step(0.2);
        QCOMPARE(panels(), 0);
        QCOMPARE(killed, 1);
    }
};

QTEST_MAIN(tst_UILoadingPanel)
#include "tst_UILoadingPanel.moc"
