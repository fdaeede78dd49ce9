/*
 * Taps buttons, options, tabs and dialogs and checks which callbacks they call and in what order.
 * Widgets go into a fresh column for each test, while dialogs are loaded without being given a
 * parent. The callbacks come from one helper that writes a word to a shared list. Time passes only
 * when a test lets it, which makes the limits between a tap and a long press, or the fade of a
 * dialog, exact to check.
 */
#include "Column.h"
#include "Finger.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/buttons/MyToggle.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/buttons/TessaroUIToggle.h"
#include "ui/widgets/buttons/UIButtonCheck.h"

#include <QtTest>

using TessaroUI::UIButton;
using TessaroUI::UIDialog;
using TessaroUI::UIToggle;
using TessaroUI::UIToggleGroup;

// A widget type for which no template exists, to see how loading fails.
class MissingWidget : public TessaroUI::UIBase {
    Q_OBJECT
};

class tst_FormButtons : public QObject {
    Q_OBJECT

    Node *page = nullptr;
    QStringList told;

    // The word is copied into the callback, so a temporary string may be passed.
    std::function<void()> tells(const QString &what)
    {
        return [this, what] { told << what; };
    }

    template<class Widget> Widget *add(Widget *widget)
    {
        widget->node()->setParentNode(page);
        Clock::step();
        return widget;
    }

    // Builds a bar of three tabs from a template written here. Each tab colours its own node
    // through its id, red when on and blue otherwise. The callbacks don't name the tab, so the
    // tests have to look at isOn() to see which one changed.
    QList<MyToggle *> addTabs()
    {
        QByteArray nodes;
        for (const QByteArray id : {"a", "b", "c"})
            nodes += "Node { id: " + id + "; MyToggle { targets: [" + id +
                     "]; onColor: 'red'; normalColor: 'blue' } Rectangle { anchors.fill: parent } }\n";
        Templates::provide("Tabs", R"(
            import QtQuick
            import Caretaker
            Node {
                sizeDelta: "900,300"
                HorizontalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true; expandHeight: true }
                MyToggleGroup {}
            )" + nodes + "}");
        Node *bar = Templates::load("Tabs");
        auto *group = bar->component<MyToggleGroup>();
        const auto tabs = bar->componentsBelow<MyToggle>();
        // The link goes both ways: each tab knows its group, and the group lists its tabs. All
        // this is done before the bar is put on the page and the clock is stepped.
        for (MyToggle *tab : tabs) {
            tab->setGroup(group);
            tab->onValueChanged.add(tells("changed"));
            tab->OnLongclick = tells("long");
            group->myToggles << tab;
        }
        bar->setParentNode(page);
        Clock::step();
        return tabs;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        told.clear();
        page = openColumn();
    }

    void cleanup() { page->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    void aWidgetNeedsItsTemplate()
    {
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, TessaroUI::UIBase::Load<MissingWidget>());
    }

    void buttonsWithoutAnActionPassTapsOn()
    {
        auto *button = add(UIButton::Load({.Text = "a", .Height = 120, .OnClick = tells("button")}));
        QCOMPARE(button->node()->height(), 120);
        tap(button->node());
        QCOMPARE(told, QStringList("button"));
        // From now on taps go through the button, so its action isn't called any more.
        button->SetBlocksRaycasts(false);
        tap(button->node());
        QCOMPARE(told.size(), 1);

        // A button without an action leaves its taps to the node behind.
        page->add<Button>()->onClick.add(tells("behind"));
        auto *label = add(UIButton::Load({.Text = "b"}));
        // The ground fills the page and is left out of the column's layout, so it moves no button.
        Templates::provide("Ground",
                           "import QtQuick\nimport Caretaker\nNode { anchorMin: '0,0'; anchorMax: '1,1'; "
                           "LayoutElement { ignoreLayout: true } Rectangle { anchors.fill: parent } }");
        // Put in as the first child, the ground lies behind the button without an action.
        Templates::load("Ground")->setParentNode(page, 0);
        tap(label->node());
        QCOMPARE(told.last(), "behind");
    }

    void aPressShowsAtOnce()
    {
        Node *node = add(UIButton::Load({.OnClick = tells("click")}))->node();
        const auto graphics = node->graphics().size();
        // The press adds exactly one graphic before any time has passed. It goes as soon as the
        // finger leaves the button, and letting go outside isn't a click.
        Hand finger(0);
        finger.press(middleOf(node));
        QCOMPARE(node->graphics().size(), graphics + 1);
        finger.move({500, 2000});
        QCOMPARE(node->graphics().size(), graphics);
        finger.release({500, 2000});
        QCOMPARE(told, QStringList());
    }

    void checkButtonIsOnlyTickedByItsAction()
    {
        // The callback itself turns the tick over. A tap does nothing else to it, so the action
        // decides whether the button is ticked.
        auto *button = add(UIButtonCheck::Load(
            {.Height = 40, .OnClick = [](UIButtonCheck *self) { self->SetIsOn(!self->IsOn()); }}));
        // ToPixel is called with a float here, so the height is brought to the same precision
        // before the comparison.
        QCOMPARE(float(button->node()->height()), Extensions::ToPixel(40.f));
        tap(button->node());
        QVERIFY(button->IsOn());
        button->SetInteractable(false);
        tap(button->node());
        // The tick is still there: had the second tap called the action, it would be gone.
        QVERIFY(button->IsOn());
    }

    void optionsTellWhenTheyAreChosen()
    {
        auto *group = add(UIToggleGroup::Load());
        const auto load = [&](const QString &name, bool isOn, bool immediate) {
            return add(UIToggle::Load(
                {.Text = name,
                 .IsOn = isOn,
                 .ImmediateExecute = immediate,
                 .ToggleGroup = group,
                 .OnSelected = tells(name + " selected"),
                 .OnValueChanged = [this, name](bool on) { told << name + (on ? " on" : " off"); }}));
        };
        auto *a = load("a", true, false);
        // Without ImmediateExecute, an option that is loaded as on tells nothing.
        QCOMPARE(told, QStringList());
        auto *b = load("b", false, false);
        tap(b->node());
        // The old option goes off before the new one tells that it is on, and "selected" comes
        // last.
        QCOMPARE(told, QStringList({"a off", "b on", "b selected"}));
        told.clear();
        tap(b->node()); // a tap on the selected option doesn't switch it off
        QCOMPARE(told, QStringList("b on"));
        told.clear();
        a->SetIsOn(true);
        a->SetIsOn(true);
        // The second call changes nothing, so it only tells "a selected" again, without "a on".
        QCOMPARE(told, QStringList({"b off", "a on", "a selected", "a selected"}));
        told.clear();
        load("c", true, true);
        // With ImmediateExecute, the new option tells its state while it is being loaded. The old
        // one is switched off after that, so the order is the reverse of that for a tap.
        QCOMPARE(told, QStringList({"c on", "c selected", "a off"}));
    }

    void tabsTellTapsFromLongPresses()
    {
        const auto tabs = addTabs();
        tap(tabs[0]->node());
        QVERIFY(tabs[0]->isOn());
        QCOMPARE(Graphics::color(tabs[0]->node()), QColor("red"));
        tap(tabs[0]->node()); // ignored, because the tab is already selected
        QCOMPARE(told, QStringList("changed"));
        told.clear();

        Hand finger(0);
        finger.press(middleOf(tabs[1]->node()));
        // A pressed tab is shown with an opacity of 0.6 until the finger is lifted.
        QVERIFY(std::abs(Graphics::color(tabs[1]->node()).alphaF() - 0.6f) < 0.01f);
        pass(0.4);
        finger.release(middleOf(tabs[1]->node()));
        // 0.4 seconds still count as a tap, while the 0.6 seconds below make a long press. Only
        // one "changed" is told, though one tab goes on and another goes off.
        QCOMPARE(told, QStringList("changed"));
        QVERIFY(tabs[1]->isOn() && !tabs[0]->isOn());
        told.clear();

        finger.press(middleOf(tabs[2]->node()));
        pass(0.6);
        finger.release(middleOf(tabs[2]->node()));
        QCOMPARE(told, QStringList("long"));
        // A long press calls its own action and doesn't select the tab.
        QVERIFY(!tabs[2]->isOn());
        told.clear();

        finger.press(middleOf(tabs[2]->node()));
        // The finger leaves the tab before the time for a long press is over, so neither action is
        // called.
        finger.move({10, 2000});
        pass(0.6);
        finger.release({10, 2000});
        QCOMPARE(told, QStringList());
    }

    void aDialogAnswersOnce()
    {
        auto *dialog = UIDialog::Load("title", "content", tells("cancel"), tells("ok"));
        // The reference becomes null once the node is destroyed, so it can still be checked at the
        // end, when a plain pointer would dangle.
        const Ref<Node> node(dialog->node());
        const Node *ok = node->componentBelow<Button>()->node()->parentNode()->child("OK");
        const Node *cancel = ok->parentNode()->child("Cancel");
        Clock::step();
        tap(ok); // ignored while the dialog fades in
        QCOMPARE(told, QStringList());
        pass(0.25);
        tap(ok);
        // The first answer counts: neither the second tap on OK nor the one on Cancel is told.
        tap(ok);
        tap(cancel);
        QCOMPARE(told, QStringList("ok"));
        // The dialog is destroyed with the next step and not within the tap.
        Clock::step();
        QVERIFY(!node);
    }

    void aNoticeHasOneButton()
    {
        // The last argument makes this a notice. The callback for Cancel is passed all the same,
        // to show that it isn't called.
        auto *notice = UIDialog::Load("title", "content", tells("cancel"), tells("ok"), true);
        auto *question = UIDialog::Load("above", "it");
        pass(0.25);
        // The question lies above the notice, so it has to be closed before taps can reach the
        // buttons below.
        tap(question->node()->componentBelow<Button>()->node());
        Clock::step();
        const Node *buttons = notice->node()->componentBelow<Button>()->node()->parentNode();
        QVERIFY(!buttons->child("Cancel") && !buttons->child("Divider"));
        QCOMPARE(buttons->child("OK")->width(), buttons->width());
        // The tap lands in the left part of the row, a third of its width from the middle. OK
        // answers there as well, since it fills the whole row.
        tap(middleOf(buttons) - QPointF(buttons->width() / 3, 0));
        QCOMPARE(told, QStringList("ok"));
        Clock::step();
    }
};

QTEST_MAIN(tst_FormButtons)
#include "tst_FormButtons.moc"
