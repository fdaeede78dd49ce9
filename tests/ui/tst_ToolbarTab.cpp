#include "Finger.h"
#include "platform/input/CanvasGroup.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"
#include "ui/widgets/toolbar/UIToolbarItemLabel.h"

#include <QtTest>

using TessaroUI::UIToolbarItemLabel;

class tst_ToolbarTab : public QObject {
    Q_OBJECT

    Node *bar = nullptr;
    UIToolbarItemLabel *repair = nullptr, *stock = nullptr;
    QStringList told;

    UIToolbarItemLabel *add(UIToolbarItemLabel::Arguments tab)
    {
        tab.OnSelected = [this, name = tab.Text](Node *) { told << name; };
        auto *made = UIToolbarItemLabel::Load(tab);
        made->SetGroup(bar->component<MyToggleGroup>());
        made->node()->setParentNode(bar);
        return made;
    }

    Node *bubble() const { return repair->node()->child("Bubble"); }
    Node *box() const { return repair->node()->child("Box"); }
    QString count() const { return Graphics::text(bubble()->children().first()); }

    static void hold(const Node *node, double seconds)
    {
        Hand finger(0);
        finger.press(middleOf(node));
        pass(seconds);
        finger.release(middleOf(node));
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
        bar = Node::create("Bar");
        bar->setRectangle({0, 0}, {1, 0}, {0.5, 0}, {}, {0, 156});
        bar->add<MyToggleGroup>();
        auto *row = bar->add<HorizontalLayoutGroup>();
        row->setControlWidth(true);
        row->setControlHeight(true);
        row->setExpandWidth(true);
        row->setExpandHeight(true);
        bar->setParentNode(Stage::root());
        repair = add(
            {.Text = "repair",
             .ToolButtons = {{.Text = "add", .OnClick = [this](UIToolbarItemLabel *) { told << "add"; }},
                             {.Text = "clear", .OnClick = [this](UIToolbarItemLabel *) { told << "clear"; }}},
             .OnLongclick = [this] { repair->ShowBox(!repair->IsVisible()); }});
        stock = add({.Text = "stock", .IsOn = true});
        Clock::step();
    }

    void cleanup() { bar->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    void aTapSelectsAndALongPressOpensTheTools()
    {
        QCOMPARE(told, QStringList("stock"));
        hold(repair->node(), 0.6);
        pass(0.2);
        QVERIFY(!repair->IsOn() && repair->IsVisible());
        tap(repair->GetButton(1)->node());
        QCOMPARE(told, QStringList({"stock", "clear"}));
        tap(repair->node());
        tap(repair->node());
        QCOMPARE(told, QStringList({"stock", "clear", "repair"}));
        QVERIFY(repair->IsOn() && !stock->IsOn());
        stock->SetIsOn(true);
        QCOMPARE(told.last(), "stock");
        QVERIFY(!repair->IsOn());
    }

    void toolsCanReopenWhileTheyClose()
    {
        repair->ShowBox(true);
        pass(0.2);
        const QPointF shown = box()->position();
        repair->ShowBox(false);
        pass(0.05);
        repair->ShowBox(true);
        pass(0.2);
        QCOMPARE(box()->component<CanvasGroup>()->alpha(), 1.0);
        QCOMPARE(box()->position(), shown);
        tap(repair->GetButton(0)->node());
        QCOMPARE(told.last(), "add");
        repair->AddFacility("1"); // closes the tools
        pass(0.2);
        tap(middleOf(repair->GetButton(0)->node()));
        QCOMPARE(told.count("add"), 1);
    }

    void theToolsPointAtTheirTab()
    {
        auto *last = add({.Text = "last", .ToolButtons = {{.Text = "a"}, {.Text = "b"}, {.Text = "c"}}});
        Clock::step();
        for (auto *tab : {repair, last}) {
            const Node *box = tab->node()->child("Box");
            tab->ShowBox(true);
            pass(0.2);
            const QRectF area = box->mapRectToItem(Stage::root(), box->boundingRect());
            QVERIFY(area.left() >= 0 && area.right() <= Stage::root()->width());
            QVERIFY(std::abs(middleOf(box->child("Pointer")).x() - middleOf(tab->node()).x()) < 1);
        }
    }

    void countsWhatWasCollected()
    {
        QCOMPARE(bubble()->component<CanvasGroup>()->alpha(), 0.0);
        for (int i = 0; i < 10; ++i)
            repair->AddFacility(QString::number(i));
        repair->AddFacility("3");
        QCOMPARE(repair->GetIDs().size(), 10);
        QCOMPARE(count(), "9+");
        pass(1.2);
        QCOMPARE(bubble()->component<CanvasGroup>()->alpha(), 1.0);
        // The bubble has its full size, although ten facilities were added in the same frame.
        QCOMPARE(bubble()->scale(), 1.0);
        repair->RemoveFacitity("3");
        repair->RemoveFacitity("unknown");
        QCOMPARE(count(), "9");
        for (const QString &id : repair->GetIDs())
            repair->RemoveFacitity(id);
        pass(0.2);
        QCOMPARE(bubble()->component<CanvasGroup>()->alpha(), 0.0);
    }
};

QTEST_MAIN(tst_ToolbarTab)
#include "tst_ToolbarTab.moc"
