/*
 * Shows widgets on simulated screens and measures the font sizes that their labels really use.
 * Short texts have to keep their full size, while long ones may shrink to a set part of it and
 * must fit their place. A test describes the screen first, then builds its widgets and hands them
 * to foundIn(), which lays them out, has each one examined and destroys it. The findings are
 * joined to one text, and an empty text means success.
 */
#include "core/texts/Translator.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "ui/UiTypes.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/bars/UISortByItem.h"
#include "ui/widgets/bars/UIStateLable.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/buttons/TessaroUIToggle.h"
#include "ui/widgets/buttons/UIBottomButton.h"
#include "ui/widgets/buttons/UIToolButton.h"
#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "ui/widgets/pages/TessaroUIBox.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/rows/UITextTextXL.h"
#include "ui/widgets/selectors/UISelector2.h"

#include <QJSValue>
#include <QtTest>

using TessaroUI::UIBox;

// Texts only get smaller where there isn't enough room, and remain readable.
class tst_TextSizes : public QObject {
    Q_OBJECT

    static Node *strip(float height, const TessaroUI::UIBase *widget)
    {
        // The box limits the height of the widget, so its texts have to manage with the room of
        // such a row.
        auto *box = UIBox::Load();
        box->SetHeight(height);
        box->AddChild(widget);
        return box->node();
    }

    // Comes before the widgets are loaded, since their sizes depend on the screen and the scales.
    // Both scales are set in either case, so a large run leaves nothing behind for the next one.
    static void show(const QString &screen, bool large)
    {
        Screen::describe(screen);
        IOSDevices::SetTextScale(large ? IOSDevices::_120 : IOSDevices::_100);
        IOSDevices::SetPPIScale(large ? IOSDevices::_145 : IOSDevices::_100);
        IOSDevices::Redraw();
    }

    // Reports each label that is drawn smaller than its font asks for, in this node and everything
    // below it. Hidden and empty labels are skipped, as there is nothing to read.
    static void collect(const Node *node, QStringList &shrunk)
    {
        for (QQuickItem *graphic : node->graphics()) {
            auto *label = qobject_cast<Label *>(graphic);
            if (!label || !node->activeInHierarchy() || label->text().isEmpty())
                continue;
            label->settle(); // chooses the lines and the font size, which usually happens before painting
            // font() holds the size that was asked for, fontInfo() the one in use after shrinking.
            // The latter is a script value, so its parts are read by name.
            const int shown = label->fontInfo().property("pixelSize").toInt();
            if (shown < label->font().pixelSize())
                shrunk
                    << QString("%1: %2 of %3").arg(label->text()).arg(shown).arg(label->font().pixelSize());
        }
        for (const Node *child : node->children())
            collect(child, shrunk);
    }

    // The ratio of the actual to the normal font size.
    static double partOfNormal(const Node *node, const Label *label)
    {
        // Expects a Dinosaur on the label's own node, because the normal size comes from there:
        // MaxSize for a text that is fitted to its place, FontSize for any other.
        const auto *size = node->component<Dinosaur>();
        const bool fits = Graphics::fitsText(node);
        const float normal = Extensions::ToPixel(float(fits ? size->MaxSize : size->FontSize), size->FixScale,
                                                 size->PercentPerInch, false);
        // A label drawn with 17 pixels instead of 20 gives 0.85.
        return label->fontInfo().property("pixelSize").toNumber() / double(normal);
    }

    static void collectUnreadable(const Node *node, QStringList &found, double usual = 1)
    {
        // The children of an inactive node are still visited, but are inactive in the hierarchy
        // too and drop out here as well.
        Label *label = node->activeInHierarchy() ? Graphics::label(node) : nullptr;
        if (label && !label->text().isEmpty()) {
            label->settle();
            // The node's scale makes the text smaller on the screen without changing its font
            // size, so it has to be multiplied in.
            const double part = partOfNormal(node, label) * node->scale();
            // The usual scale lowers the limit for nodes that are meant to be drawn smaller: with
            // 0.7 it is 0.84 * 0.7 = 0.588.
            if (part < 0.84 * usual) // 0.85, with a tolerance because font sizes are whole pixels
                found << QString("%1: %2 of its normal size").arg(label->text()).arg(part);
            // One pixel is allowed for rounding, and in height also a fifth. A label 50 pixels
            // high may have a text of up to 50 * 1.2 + 1 = 61.
            if (label->contentWidth() > label->width() + 1 ||
                label->contentHeight() > label->height() * 1.2 + 1)
                found << label->text() + ": larger than its place";
        }
        for (const Node *child : node->children())
            collectUnreadable(child, found, usual);
    }

    // Calls `look` for each node after the layout of all nodes, and returns what was found.
    template<class Look> static QString foundIn(const QList<Node *> &nodes, const Look &look)
    {
        // All nodes get their parent before the clock moves, so the two steps below serve all of
        // them together.
        for (Node *node : nodes)
            node->setParentNode(Stage::root());
        Clock::step();
        Clock::step();
        QStringList found;
        for (Node *node : nodes) {
            look(node, found);
            // Each node goes as soon as it has been examined, so the stage is empty again for the
            // next test.
            node->destroyNow();
        }
        return found.join(", ");
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    void shortTextsHaveTheirSize_data()
    {
        QTest::addColumn<QString>("screen");
        // QTest stores a const char * as a QString, which fits the type of the column.
        for (const char *screen : {"1125x2436@458", "720x1280@320", "1600x2560@276"})
            QTest::newRow(screen) << screen;
    }

    void shortTextsHaveTheirSize()
    {
        QFETCH(QString, screen);
        show(screen, false);
        auto *bar = UISwitch::Load();
        for (const char *tab : {"待養護", "已養護"})
            UISwitchItem::Load({.Text = tab, .Parent = bar});
        auto *keys = UISortBy::Load();
        // strcmp() returns 0 for equal texts, so only the second key is on.
        for (const char *key : {"提報主題", "來源", "提報人員", "提報時間"})
            UISortByItem::Load({.Text = key, .Parent = keys, .IsOn = !strcmp(key, "來源")});
        auto *row = UISelector2::Load();
        row->UpdateData(std::make_shared<UISelector2::Metadata>(UISelector2::Metadata{
            .Text0 = {true, true, "3021"}, .Text1 = "A棟/B2", .QuickViews = {{"待養護:2", "#FF8000"}}}));
        const QList<Node *> nodes{
            strip(UIBox::Height255, UIInfo::Load({.TextL1 = "設備名稱",
                                                  .TextL2 = "泵浦",
                                                  .TextR1 = "設備編號",
                                                  .TextR2 = {true, true, "3021"}})),
            strip(UIBox::Height255, UIUserInfo::Load("林淑芬", "晴川大樓")),
            strip(UIBox::Height255, UIStateLable::Load({"泵浦", {{"異常:1", "#FF0000"}}, [](bool) {}})),
            strip(UIBox::Height163, bar),
            strip(UIBox::Height73, keys),
            strip(UISelector2::HeightPT(), row),
            UIBottomButton::Load({.Text = "09/10"})->node(),
            UIToolButton::Load({.Text = "清除清單"})->node()};
        // collect() allows no shrinking at all: a single pixel less is reported.
        const QString shrunk = foundIn(nodes, collect);
        QVERIFY2(shrunk.isEmpty(), qPrintable(shrunk));
    }

    void longTextsStayReadable_data()
    {
        QTest::addColumn<QString>("screen");
        QTest::addColumn<bool>("large");
        // Each screen is used with normal and with large scales, which makes 4 * 2 = 8 runs.
        for (const char *screen : {"750x1334@326", "1125x2436@458", "720x1280@320", "1600x2560@276"}) {
            QTest::addRow("%s", screen) << screen << false;
            QTest::addRow("%s, large", screen) << screen << true;
        }
    }

    void longTextsStayReadable()
    {
        QFETCH(QString, screen);
        QFETCH(bool, large);
        show(screen, large);
        // The three texts are difficult in different ways. The address can be wrapped in many
        // places, while the mail address and the word have no spaces, so a line can't simply end
        // at one.
        const QString address = "臺北市大安區建國南路二段 18 號 A棟 7 樓之 3 臺北市大安區建國南路二段 18 號",
                      mail = "a.very.long.name.of.a.person@a-company.example",
                      word = "Thewatercomesthroughtheceilingoftheladiesroom";
        auto *keys = UISortBy::Load();
        for (const char *key : {"Equipment name", "Responsibilities", "Reported by", "Reported at"})
            UISortByItem::Load({.Text = key, .Parent = keys, .IsOn = true});
        auto *row = UISelector2::Load();
        row->UpdateData(std::make_shared<UISelector2::Metadata>(
            UISelector2::Metadata{.Text0 = {true, true, address},
                                  .Text1 = address,
                                  .QuickViews = {{"Repaired or disposed of:12", "#FF8000"},
                                                 {"Counted, abnormal:12", "#FF8000"},
                                                 {"Sent to repair or disposal:12", "#FF8000"}}}));
        auto *list = TessaroUI::UIPage::Load();
        // A short value, one that needs several lines and one without a space, each in a row of
        // the same page.
        for (const QString &value : {QString("2026-12-25"), address, word})
            list->AddChild(UITextTextXL::Load({.Left = "施工日期", .Right = value})->node());
        list->AddChild(row->node());
        // The page is passed as a whole. Its rows are reached because collectUnreadable() calls
        // itself for the children.
        const QList<Node *> nodes{
            strip(UIBox::Height255,
                  UIInfo::Load(
                      {.TextL1 = address, .TextL2 = address, .TextL4 = mail, .TextR2 = {true, true, mail}})),
            strip(UIBox::Height255, UIUserInfo::Load(address, address)),
            strip(UIBox::Height255, UIStateLable::Load({address, {{mail, "#FF0000"}}, [](bool) {}})),
            strip(UIBox::Height73, keys),
            list->node(),
            UIToolButton::Load({.Text = "Clear the whole list"})->node()};
        const QString unreadable =
            foundIn(nodes, [](const Node *node, QStringList &found) { collectUnreadable(node, found); });
        QVERIFY2(unreadable.isEmpty(), qPrintable(unreadable));
    }

    void longTextsWrapBeforeTheyAreCutOff()
    {
        show("1125x2436@458", false);
        // Loads a toggle that is 400 pixels wide and returns the number of lines of its text and
        // whether the end is cut off.
        const auto linesOf = [](const QString &text) {
            auto *toggle = TessaroUI::UIToggle::Load({.Text = text});
            toggle->node()->setParentNode(Stage::root());
            toggle->node()->setSizeDelta({400, toggle->node()->height()});
            Clock::step();
            Label *label = Graphics::label(toggle->node()->child("Text"));
            label->settle();
            // Read before the toggle is destroyed, because the label goes with it.
            const std::pair found(label->lineCount(), label->truncated());
            toggle->node()->destroyNow();
            return found;
        };
        QCOMPARE(linesOf("Community"), std::pair(1, false));
        QCOMPARE(linesOf("The Emerald Riverside Towers"), std::pair(2, false));
        // 116 characters are too many for the two lines that are allowed, so only now may the text
        // be cut off.
        QCOMPARE(linesOf(QString("The Emerald Riverside Towers ").repeated(4)), std::pair(2, true));
    }

    // The titles of tabs are never shortened with "…", so they must fit in every language.
    void tabsOfTheAppKeepTheirSize_data()
    {
        QTest::addColumn<QString>("screen");
        QTest::addColumn<QString>("language");
        for (const char *screen : {"750x1334@326", "1125x2436@458", "720x1280@320", "1600x2560@276"}) {
            for (const char *language : {"zhtw", "en"})
                QTest::addRow("%s %s", screen, language) << screen << language;
        }
    }

    void tabsOfTheAppKeepTheirSize()
    {
        QFETCH(QString, screen);
        QFETCH(QString, language);
        show(screen, false);
        Translator::SetLang(language);
        QList<Node *> bars;
        // Each text holds the tabs of one bar, separated by spaces. The bar is built once for
        // every tab, with that tab selected, so "待盤點 已盤點" gives two bars.
        for (const QString &names :
             {"修繕總表 執行列表 派工單列表", "內容詳情 留言板 流程 設備", "待養護 已養護 待巡檢 已巡檢",
              "待盤點 已盤點", "設備資訊 修繕 養護 盤點 巡檢", "耗材資訊 盤點 耗材異動",
              "公開訊息 對住戶隱藏", "每月 每季 半年 每年"}) {
            const QStringList tabs = names.split(' ');
            // Stays empty for all bars but the last one, which gets a cell size of its own.
            std::optional<QSizeF> cell;
            if (tabs[0] == "每月") // the period picker has narrow tabs
                cell =
                    QSizeF(Extensions::ToPixel(63, true, 6, false), Extensions::ToPixel(32, true, 6, false));
            for (const QString &on : tabs) {
                auto *bar = UISwitch::Load(false, cell);
                for (const QString &tab : tabs)
                    UISwitchItem::Load(
                        {.Text = Translator::Translate("[[" + tab + "]]"), .Parent = bar, .IsOn = tab == on});
                bars << strip(UIBox::Height163, bar);
            }
        }
        // The texts were translated while the bars were built, so the language can be put back
        // here. Doing it before the check matters, because a failed QVERIFY2 leaves the function
        // at once and the next test would start in the wrong language.
        Translator::SetLang("zhtw");
        // Lowers the limit to 0.588 for the whole bar, the selected tab included. Being constexpr,
        // it can be used in the lambda without a capture.
        constexpr double whileOff = 0.7; // the scale of tabs that aren't selected
        const QString small = foundIn(
            bars, [](const Node *node, QStringList &found) { collectUnreadable(node, found, whileOff); });
        QVERIFY2(small.isEmpty(), qPrintable(small));
    }
};

QTEST_MAIN(tst_TextSizes)
#include "tst_TextSizes.moc"
