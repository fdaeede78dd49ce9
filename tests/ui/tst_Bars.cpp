/*
 * Taps sort bars and tab bars on a stage whose clock only moves when the test steps it. Before
 * each test, init() describes a 1080-pixel-wide screen and loads a fresh box, which the test fills
 * with one bar. The callbacks of the bar's items write to a shared list, so a test checks the
 * order and number of events as well as the final state. The list is emptied before each test and
 * the box is destroyed after it, so no test depends on another.
 */
#include "Finger.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "ui/UiTypes.h"
#include "ui/widgets/bars/UISortByItem.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/pages/TessaroUIBox.h"

#include <QFontMetricsF>
#include <QtTest>

using TessaroUI::UIBox;

class tst_Bars : public QObject {
    Q_OBJECT

    UIBox *strip = nullptr;
    QStringList told;

    // The default of -1 matches no index, so no tab is loaded as selected. The tabs are named
    // after their index, so "2" in told means that the third tab was selected.
    QList<UISwitchItem *> addTabs(UISwitch *bar, int count, int on = -1)
    {
        strip->AddChild(bar);
        QList<UISwitchItem *> tabs;
        for (int i = 0; i < count; ++i) {
            const QString name = QString::number(i);
            tabs << UISwitchItem::Load(
                {.Text = name, .Parent = bar, .IsOn = i == on, .OnSelected = [this](UISwitchItem *tab) {
                     told << tab->Text();
                 }});
        }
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
        Screen::describe("1080x2436@458");
        strip = UIBox::Load();
        strip->SetHeight(UIBox::Height163);
        strip->node()->setParentNode(Stage::root());
    }

    void cleanup() { strip->node()->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    void secondTapOnASortKeyReversesTheOrder()
    {
        auto *bar = UISortBy::Load();
        strip->AddChild(bar);
        const auto add = [&](const QString &name, bool on) {
            return UISortByItem::Load(
                {.Text = name, .Parent = bar, .IsOn = on, .OnSelected = [this, name](bool up) {
                     told << name + (up ? " up" : " down");
                 }});
        };
        const auto *name = add("name", true), *date = add("date", false);
        Clock::step();
        // Three taps give four entries, because "name down" is told without a tap, for the key
        // that was loaded as on. The taps then alternate: up, down, up.
        for (int i = 0; i < 3; ++i)
            tap(name->node());
        QCOMPARE(told, QStringList({"name down", "name up", "name down", "name up"}));
        tap(date->node());
        QCOMPARE(told.last(), "date up");
        QVERIFY(date->IsOn() && !name->IsOn());
        tap(date->node());
        QCOMPARE(told.last(), "date down");
        QCOMPARE(told.size(), 6);
    }

    void oneTabIsAlwaysOn()
    {
        const auto tabs = addTabs(UISwitch::Load(), 3);
        QVERIFY(told.isEmpty());
        Clock::step();
        QCOMPARE(told, QStringList("0"));        // selected automatically, because no tab was
        QCOMPARE(tabs[0]->node()->width(), 320); // a third of 960, the screen's width without the margins
        tap(tabs[0]->node());
        QCOMPARE(told.size(), 1);
        tap(tabs[2]->node());
        // A selection by code is told just like a tap, and it also switches the other tabs off.
        tabs[1]->SetIsOn(true);
        QCOMPARE(told, QStringList({"0", "2", "1"}));
        QVERIFY(tabs[1]->IsOn() && !tabs[0]->IsOn() && !tabs[2]->IsOn());
    }

    void initialTabRaisesNoEvent()
    {
        // Tab 1 is loaded as on, so the bar has nothing to select by itself and stays silent,
        // unlike in the test above.
        const auto tabs = addTabs(UISwitch::Load(false, QSizeF(200, 90)), 2, 1);
        Clock::step();
        QVERIFY(told.isEmpty() && tabs[1]->IsOn());
        QCOMPARE(tabs[1]->node()->size(), QSizeF(200, 90));
    }

    void aLongTextMakesAllLettersSmaller()
    {
        auto *bar = UISwitch::Load();
        const auto tabs = addTabs(bar, 5);
        tabs[2]->SetText("Maintenance");
        // The size is fixed after the text has changed, and the clock is stepped before anything
        // is measured.
        bar->FixSize();
        Clock::step();
        const Label *text = tabs[2]->Words();
        QVERIFY(QFontMetricsF(text->font()).horizontalAdvance(text->text()) <= text->width());
        // The short text "4" gets the same font size as the long one, so the letters of all tabs
        // still match.
        QCOMPARE(tabs[4]->Words()->font().pixelSize(), text->font().pixelSize());
    }
};

QTEST_MAIN(tst_Bars)
#include "tst_Bars.moc"
