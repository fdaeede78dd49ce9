#include "Column.h"
#include "Finger.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIItemInputField.h"
#include "ui/viewerkit/UIItemSwitch.h"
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
        QList<IUIToggle *> rows;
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

    void groupsHaveTheirRules_data()
    {
        QTest::addColumn<bool>("multi");
        QTest::addColumn<bool>("off");
        QTest::addColumn<QString>("afterTheFirst"); // was tapped, which was on
        QTest::addColumn<QString>("afterTheSecond");
        QTest::newRow("one") << false << false << "a"
                             << "b";
        QTest::newRow("one or none") << false << true << ""
                                     << "b";
        QTest::newRow("any number") << true << true << ""
                                    << "b";
        QTest::newRow("at least one") << true << false << "a"
                                      << "ab";
    }

    void groupsHaveTheirRules()
    {
        QFETCH(bool, multi);
        QFETCH(bool, off);
        const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
        group->MultiToggle = multi;
        group->AllowToggleOff = off;
        QList<UIItemToggle *> rows;
        for (const char *name : {"a", "b", "c"}) {
            rows << UIItemToggle::Load({.Text = name, .Group = group, .IsOn = rows.isEmpty()});
            rows.last()->node()->setParentNode(menu);
        }
        Clock::step();
        const auto on = [&] {
            QString names;
            for (const UIItemToggle *row : std::as_const(rows))
                names += row->IsOn() ? row->Text() : QString();
            return names;
        };
        tap(rows[0]->node());
        QTEST(on(), "afterTheFirst");
        tap(rows[1]->node());
        QTEST(on(), "afterTheSecond");
        for (const UIItemToggle *row : std::as_const(rows))
            row->node()->destroyNow();
        QVERIFY(group->Toggles().isEmpty());
    }

    void aSwitchTellsWhatTheUserDid()
    {
        QList<bool> told;
        auto *row = UIItemSwitch::Load_Switch({.IsOn = false, .OnChanged = [&](bool on) { told << on; }});
        row->node()->setParentNode(menu);
        Clock::step();
        QVERIFY(!row->IsOn() && told.isEmpty());
        tap(row->node()->child("OnOff"));
        QVERIFY(row->IsOn());
        QCOMPARE(told, QList<bool>{true});
        row->node()->destroyNow();
    }

    void theHintGivesWayToAnInput()
    {
        auto *row = UIItemInputField::Load_InputField({.Placeholder = "1F"});
        const Label *hint = Graphics::label(row->node()->child("Input")->child("Placeholder"));
        QVERIFY(hint->isVisible());
        row->SetInputText("B2");
        QVERIFY(!hint->isVisible());
        row->DestroySelf();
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
