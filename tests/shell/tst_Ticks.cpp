/*
 * Checks that the tick boxes of the rows, the box of the strip and the send button agree with each
 * other. initTestCase() builds one list for all tests and connects its parts with Ticks::Show().
 * The tests tap boxes and compare the result as the short text of state(). The rows are shared
 * pointers, so a test can also change a part directly. The first test ends with nothing ticked,
 * and the second one relies on that.
 */
#include "Finger.h"
#include "shell/ShellTypes.h"
#include "shell/pages/PageBase.h"
#include "shell/views/ItemView.h"
#include "shell/views/Ticks.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"

#include <QtTest>

class tst_Ticks : public QObject {
    Q_OBJECT

    Node *root = nullptr;
    UIPageLoopMSList *list = nullptr;
    UIStateLable *strip = nullptr;
    UIStatusBarItem *send = nullptr;
    Ticks::Items rows;

    static Node *box(const Node *row) { return row->componentBelow<TickBox>()->node(); }
    void tapRow(int index)
    {
        tap(box(list->BaseCells().at(index)->transform()));
        pass(0.1);
    }
    // The marks of the strip and of three rows ("x": ticked, "~": partly), and the number of ticked parts.
    // Each row has two parts.
    QString state() const
    {
        const auto mark = [](const Node *row) {
            return QString("-x~").at(row->componentBelow<TickBox>()->mark());
        };
        QString marks = mark(strip->node());
        for (int i = 0; i < 3; ++i)
            marks += mark(list->BaseCells().at(i)->transform());
        return marks + ' ' + QString::number(Ticks::Chosen(rows).size()) +
               (send->Interactable() ? " sends" : "");
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::養護巡檢);
        const auto &views = PageBase::Target();
        views.Row0->SetHeight(TessaroUI::UIBox::Height255);
        list = UIPageLoopMSList::Load();
        views.PageGroup->AddChild(list);
        strip = UIStateLable::Load({.Text = "lifts", .OnValueChanged = [](bool) {}});
        views.Row0->AddChild(strip);
        send = UIStatusBarItem_Text::Load({.Text = "send", .Interactable = false});
        // Ticks::Show() gets the button only by this key, so both names must be the same and the
        // button must be added first.
        views.StatusGroup->AddChild("send", send);
        for (int i = 0; i < 4; ++i) {
            const auto row = std::make_shared<UISelector2::Metadata>();
            // This row and its parts stay out of the count. With everything ticked there are 3 × 2
            // = 6 parts and not 8, and the strip still shows a full tick.
            row->EnableCheck = i < 3; // the last row can't be ticked
            for (int part = 0; part < 2; ++part)
                row->Childs.append(std::make_shared<UISelectorCell::Data>(
                    UISelectorCell::Data{.EnableCheck = row->EnableCheck}));
            rows.append(row);
        }
        Ticks::Show(list, rows, strip, "send");
        PageBase::FillNullItem();
        pass(0.5);
    }

    void cleanupTestCase()
    {
        PageBase::Reset();
        Stage::close();
    }

    void rowsBoxAndButtonAgree()
    {
        QCOMPARE(state(), "---- 0");
        tapRow(1);
        QCOMPARE(state(), "~-x- 2 sends");
        tapRow(0);
        tapRow(2);
        QCOMPARE(state(), "xxxx 6 sends");
        tapRow(0);
        QCOMPARE(state(), "~-xx 4 sends");

        // Ticks a single part, like the panel that lists the parts of a row.
        rows[0]->Childs[1]->IsOn = true;
        // Sets the mark of the row but must leave its parts alone: one part here and two in each
        // of the other rows make 5.
        Ticks::SetState(list, rows[0], TickBox::Minus);
        pass(0.1);
        QCOMPARE(state(), "~~xx 5 sends");

        // A tap on a partly ticked strip ticks all rows. Only the next tap, on the full tick,
        // clears them.
        tap(box(strip->node()));
        pass(0.1);
        QCOMPARE(state(), "xxxx 6 sends");
        tap(box(strip->node()));
        pass(0.1);
        QCOMPARE(state(), "---- 0");
    }

    void aGroupMayLackAName()
    {
        const auto read = [this] { return ItemView::Content{rows}; };
        ItemView::open({.Title = "counts", .Name = "", .Read = read, .Button = "count"});
        pass(0.5);
        // The view that was just opened adds its strip as the last child, so this finds it without
        // a name.
        const Node *opened = PageBase::Target().Row0->node()->children().last();
        tap(box(opened));
        pass(0.1);
        // The row that can't be ticked doesn't turn the result into a partial mark.
        QCOMPARE(UIPageLoopMSList::_Check012(rows), TickBox::Tick);
        PageBase::MoveBack();
    }
};

QTEST_MAIN(tst_Ticks)
#include "tst_Ticks.moc"
