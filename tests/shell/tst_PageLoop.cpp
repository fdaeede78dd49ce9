#include "CoreTypes.h"
#include "Finger.h"
#include "ShellTypes.h"
#include "Types.h"
#include "UiTypes.h"
#include "lists/UIPageLoopEmail.h"
#include "lists/UIPageLoopMSList.h"
#include "lists/UIPageLoopRepair.h"
#include "rect/GridLayoutGroup.h"
#include "time/Tweens.h"
#include "tree/Graphics.h"

#include <QtTest>

// Shows nothing but remembers its item.
class Card : public ILoopCell {
public:
    QString title;

    void UpdateData(const std::any &Data) override
    {
        title = std::any_cast<std::shared_ptr<RepairCell::Metadata>>(Data)->Title;
    }
};

class tst_PageLoop : public QObject {
    Q_OBJECT

    UIPageLoopEmail *list = nullptr;
    int bound = 0;

    UIPageLoopEmail::Items rows(int count, const QString &prefix = {})
    {
        UIPageLoopEmail::Items items;
        for (int i = 0; i < count; ++i)
            items << std::make_shared<UISelector3::Metadata>(
                UISelector3::Metadata{.Text0 = prefix + QString::number(i), .OnValueChanged = [this](bool) {
                                          ++bound;
                                          list->Refresh();
                                      }});
        return items;
    }

    // Every place of the view shows its item, where it belongs.
    bool whole() const
    {
        const double height = list->CellHeight(), offset = list->SR()->offset().y();
        const double view = list->node()->height();
        const int last = std::min(int((offset + view - 1) / height), int(list->Metadatas().size()) - 1);
        for (int row = std::max(int(offset / height), 0); row <= last; ++row) {
            const ILoopCell *cell = list->BaseCells().value(row - list->TopRow());
            if (!cell || !cell->Visible())
                return false;
            const Node *name = cell->transform()->child("Texts")->child("Name");
            const double top = cell->transform()->mapRectToItem(list->node(), {}).top();
            if (Graphics::text(name) != list->Metadatas()[row]->Text0 ||
                qAbs(top - (row * height - offset)) > 2)
                return false;
        }
        return true;
    }

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        registerCoreTypes();
        registerUiTypes();
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        bound = 0;
        list = UIPageLoopEmail::Load();
        list->node()->setParentNode(Stage::root());
        Clock::step();
    }

    void cleanup() { list->node()->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    void longListShowsEveryRowOnItsWay()
    {
        list->SetMetaDatas(rows(100000));
        pass(0.3);
        QVERIFY(list->IsReady());
        QVERIFY(whole());
        for (const double goal : {list->SR()->furthest().y(), 0.0}) {
            list->SR()->scrollTo({0, goal}, {.seconds = 0.5});
            for (int frame = 0; frame < 40; ++frame) {
                Clock::step();
                QVERIFY2(whole(), qPrintable(QString::number(list->SR()->offset().y())));
            }
            QCOMPARE(list->SR()->offset().y(), goal);
        }
    }

    void bindsOnlyWhatComesIn()
    {
        list->SetMetaDatas(rows(1000));
        pass(0.3);
        QCOMPARE(bound, int(list->BaseCells().size()));
        pass(0.3);
        QCOMPARE(bound, int(list->BaseCells().size())); // though each row asked for a refresh
        for (const int row : {1, 2, 4, 3}) {
            bound = 0;
            const int top = list->TopRow();
            list->SR()->setOffset({0, row * list->CellHeight() + 1});
            Clock::step();
            QCOMPARE(bound, qAbs(row - top));
            QVERIFY(whole());
        }
        bound = 0;
        list->Refresh();
        pass(0.1);
        QCOMPARE(bound, int(list->BaseCells().size()));
    }

    void laterItemsReplaceEarlierOnes()
    {
        list->SetMetaDatas(rows(1000, "old "));
        Clock::step();
        list->SetMetaDatas(rows(3, "new "));
        pass(0.3);
        QCOMPARE(list->BaseCells().size(), 3);
        QVERIFY(whole());
        list->SetMetaDatas(rows(500, "newer "));
        pass(0.3);
        QVERIFY(whole());
        list->SR()->setOffset({0, 5000});
        list->Clear();
        pass(0.3);
        QVERIFY(list->BaseCells().isEmpty());
        QCOMPARE(list->SR()->offset().y(), 0.0);
    }

    void cellsAreAsHighAsTheListThinks()
    {
        auto *checks = UIPageLoopMSList::Load();
        checks->node()->setParentNode(Stage::root());
        checks->SetMetaDatas({std::make_shared<UISelector2::Metadata>()});
        pass(0.3);
        QCOMPARE(checks->BaseCells().size(), 1);
        QVERIFY(qAbs(checks->BaseCells()[0]->transform()->height() - checks->CellHeight()) < 1);
        checks->node()->destroyNow();
    }

    void gridTurnsByWholeRows()
    {
        RepairCell::Load = [] { return Node::create("Card")->add<Card>(); };
        auto *reports = UIPageLoopRepair::Load();
        reports->node()->setParentNode(Stage::root());
        Clock::step();
        reports->node()->componentBelow<GridLayoutGroup>()->setColumns(3);
        UIPageLoopRepair::Items items;
        for (int i = 0; i < 100; ++i)
            items << std::make_shared<RepairCell::Metadata>(
                RepairCell::Metadata{.Title = QString::number(i)});
        reports->SetMetaDatas(items);
        pass(0.3);
        const double end = reports->SR()->furthest().y();
        for (const double offset :
             {0.0, reports->CellHeight() * 2.5, end, end - reports->CellHeight(), 0.0}) {
            reports->SR()->setOffset({0, offset});
            QCOMPARE(reports->TopRow(), int(offset / reports->CellHeight()));
            for (int i = 0; i < reports->BaseCells().size(); ++i) {
                const auto *card = dynamic_cast<Card *>(reports->BaseCells()[i]);
                const int item = reports->TopRow() * 3 + i;
                QCOMPARE(card->Visible(), item < 100);
                QVERIFY(!card->Visible() || card->title == QString::number(item));
                QCOMPARE(card->node()->siblingIndex(), i);
            }
        }
        reports->node()->destroyNow();
    }

    void boxForAllCountsRowsWithABox()
    {
        auto items = rows(3);
        QCOMPARE(UIPageLoopEmail::_Check012(items), 0);
        items[0]->IsOn = true;
        QCOMPARE(UIPageLoopEmail::_Check012(items), 1);
        items[1]->IsOn = true;
        items[2]->EnableCheck = false;
        QCOMPARE(UIPageLoopEmail::_Check012(items), 2);
        items[1]->MinusMode = true;
        QCOMPARE(UIPageLoopEmail::_Check012(items), 1);
    }
};

QTEST_MAIN(tst_PageLoop)
#include "tst_PageLoop.moc"
