#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "ui/UiTypes.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/bars/UISortByItem.h"
#include "ui/widgets/bars/UIStateLable.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/buttons/UIBottomButton.h"
#include "ui/widgets/buttons/UIToolButton.h"
#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "ui/widgets/pages/TessaroUIBox.h"
#include "ui/widgets/selectors/UISelector2.h"

#include <QJSValue>
#include <QtTest>

using TessaroUI::UIBox;

// Texts that may shrink do so only where there are too many or too long ones.
class tst_TextSizes : public QObject {
    Q_OBJECT

    static Node *strip(float height, const TessaroUI::UIBase *widget)
    {
        auto *box = UIBox::Load();
        box->SetHeight(height);
        box->AddChild(widget);
        return box->node();
    }

    static void collect(const Node *node, QStringList &shrunk)
    {
        for (QQuickItem *graphic : node->graphics()) {
            auto *label = qobject_cast<Label *>(graphic);
            if (!label || !node->activeInHierarchy() || label->text().isEmpty())
                continue;
            label->settle(); // nothing is painted here
            const int shown = label->fontInfo().property("pixelSize").toInt();
            if (shown < label->font().pixelSize())
                shrunk
                    << QString("%1: %2 of %3").arg(label->text()).arg(shown).arg(label->font().pixelSize());
        }
        for (const Node *child : node->children())
            collect(child, shrunk);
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
        for (const char *screen : {"1125x2436@458", "720x1280@320", "1600x2560@276"})
            QTest::newRow(screen) << screen;
    }

    void shortTextsHaveTheirSize()
    {
        QFETCH(QString, screen);
        Screen::describe(screen);
        IOSDevices::Redraw();
        auto *bar = UISwitch::Load();
        for (const char *tab : {"待養護", "已養護"})
            UISwitchItem::Load({.Text = tab, .Parent = bar});
        auto *keys = UISortBy::Load();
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
        for (Node *node : nodes)
            node->setParentNode(Stage::root());
        Clock::step();
        Clock::step();
        QStringList shrunk;
        for (Node *node : nodes) {
            collect(node, shrunk);
            node->destroyNow();
        }
        QVERIFY2(shrunk.isEmpty(), qPrintable(shrunk.join(", ")));
    }
};

QTEST_MAIN(tst_TextSizes)
#include "tst_TextSizes.moc"
