#include "Column.h"
#include "Finger.h"
#include "ui/UiTypes.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIItemToggle.h"
#include "ui/viewerkit/UIShield.h"

#include <QtTest>

class tst_ViewerMenu : public QObject {
    Q_OBJECT

    Node *menu = nullptr;

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        menu = openColumn();
    }

    void cleanupTestCase() { Stage::close(); }

    void oneRowIsChosen()
    {
        QStringList told;
        const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
        group->OnChanged = [&](const auto &on, const auto &off) {
            told << on.first()->Text() + QString::number(off.size());
        };
        QList<UIItemToggle *> rows;
        for (const char *name : {"a", "b", "c"}) {
            rows << UIItemToggle::Load({.Text = name, .Group = group, .IsOn = rows.isEmpty()});
            rows.last()->node()->setParentNode(menu);
        }
        Clock::step();
        tap(rows[1]->node());
        tap(rows[1]->node());
        QVERIFY(!rows[0]->IsOn() && rows[1]->IsOn());
        rows[1]->SetUIToggleGroup(std::make_shared<Welmar::UI::UIToggleGroup>());
        QCOMPARE(rows[1]->UIToggleGroup(), group);
        rows[2]->SetIsOn(true);
        QCOMPARE(told, QStringList({"b2", "c2"}));
    }

    void theShieldKeepsTouchesOff()
    {
        int clicks = 0;
        auto *row = UIItemBase::Load_Button({.OnClick = [&] { ++clicks; }});
        row->node()->setParentNode(menu);
        UIShield::SetOn(true);
        Clock::step();
        tap(row->node());
        QCOMPARE(clicks, 0);
        UIShield::SetOn(false);
        tap(row->node());
        QCOMPARE(clicks, 1);
    }
};

QTEST_MAIN(tst_ViewerMenu)
#include "tst_ViewerMenu.moc"
