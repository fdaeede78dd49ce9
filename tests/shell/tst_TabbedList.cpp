#include "Finger.h"
#include "platform/tree/Templates.h"
#include "shell/ShellTypes.h"
#include "shell/listpages/TabbedList.h"
#include "ui/widgets/bars/UISwitchItem.h"

#include <QtTest>

class tst_TabbedList : public QObject {
    Q_OBJECT

    Node *root = nullptr;
    FilterData filter{{"name LIKE ?"}};
    int reads = 0;

    void openHome()
    {
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::盤點);
        PageBase::Target().StatusGroup->AddTitle("counts");
        TabbedList::Show({{.Keys = {"待盤點", "已盤點"},
                           .Filter = {.Key = "filter", .Filter = &filter},
                           .Read = [this](bool, int, int, int &total) {
                               ++reads;
                               total = 1;
                               return TabbedList::Rows{TabbedList::Row("pump", {}, {}, {})};
                           }}});
    }
    void closeHome()
    {
        root->destroyNow();
        PageBase::Reset();
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    // A tap, and in the next frame the scene is another one.
    void aTapWhileTheHomeIsLoadedAnew()
    {
        openHome();
        pass(0.5);
        reads = 0;
        tap(root->componentsBelow<UISwitchItem>().last()->node());
        closeHome();
        pass(0.5);
        QCOMPARE(reads, 0);
        openHome();
        pass(0.5);
        QCOMPARE(reads, 1);
        closeHome();
    }
};

QTEST_MAIN(tst_TabbedList)
#include "tst_TabbedList.moc"
