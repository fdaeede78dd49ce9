/*
 * Checks how the menu at the left edge opens, changes its pages and takes rows. Each test starts
 * with a new, faded out menu that holds a single root page, which init() builds and cleanup()
 * destroys. Further pages name their parent, so they form a tree of which one branch is open at a
 * time. As the clock is stepped by hand, the tests can look at the state in the middle of a
 * transition.
 */
#include "Finger.h"
#include "bimkit/BimkitTypes.h"
#include "bimkit/menu/UILeftPanel.h"
#include "platform/input/CanvasGroup.h"
#include "platform/rect/Layout.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIShield.h"

#include <QtTest>

class tst_LeftMenu : public QObject {
    Q_OBJECT

    UILeftPanel *menu = nullptr;

    static UIPageBIM *page(const QString &id, UIPageBIM *parent)
    {
        auto *page = UIPageBIM::Load(id, parent, ScrollView::Clamped);
        page->ID = id;
        return page;
    }
    // Lists the open pages from the root on and marks the visible ones with a star, for example
    // "主選單_樓層*".
    static QStringList pages()
    {
        QStringList ids;
        for (const UIPageBIM *page : Stage::root()->componentsBelow<UIPageBIM>())
            ids << (page->IsVisible() ? page->ID + '*' : page->ID);
        return ids;
    }

private slots:
    void initTestCase()
    {
        registerBimkitTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    void init()
    {
        menu = UILeftPanel::Load("3D", UILeftPanel::FadeEnum::FadeOut);
        menu->node()->setParentNode(Stage::root());
        menu->AddPage(page("主選單", nullptr));
        pass(0.3);
    }
    void cleanup() { menu->node()->destroyNow(); }

    void theTabOpensIt()
    {
        const Node *panel = menu->node()->child("Panel"), *tab = menu->node()->child("Arrow");
        // The hidden panel lies exactly its own width to the left of its place.
        QCOMPARE(panel->anchoredPosition().x(), -panel->width());
        const double before = tab->children().first()->anchoredPosition().x();
        const quint64 passes = Layout::passes();
        pass(1);
        // The arrow moves all the time while the menu is closed, so its movement must not cause a
        // layout.
        QCOMPARE(Layout::passes(), passes);
        QVERIFY(tab->children().first()->anchoredPosition().x() > before);

        tap(tab);
        QCOMPARE(menu->Fade(), UILeftPanel::FadeEnum::FadeIn);
        pass(0.25);
        QCOMPARE(panel->anchoredPosition().x(), 0.0);
        tap(panel->child("Head")->child("Hide"));
        pass(0.25);
        QCOMPARE(panel->component<CanvasGroup>()->alpha(), 0.0);
    }

    void aPageOfAnotherBranchTakesThePlaceOfThisOne()
    {
        menu->SetFade(UILeftPanel::FadeEnum::FadeIn);
        UIPageBIM *root = menu->node()->componentBelow<UIPageBIM>();
        UIPageBIM *filter = page("主選單_篩選分類", root);
        menu->AddPage(filter);
        // The shield is up only while the pages change.
        QVERIFY(UIShield::On());
        pass(0.25);
        QVERIFY(!UIShield::On());
        menu->AddPage(page("主選單_篩選分類_顯示狀態", filter));
        pass(0.25);
        QCOMPARE(pages(), QStringList({"主選單", "主選單_篩選分類", "主選單_篩選分類_顯示狀態*"}));

        UIPageBIM *floors = page("主選單_樓層", root);
        menu->AddPage(floors);
        // Both are children of the root, so the filter closes together with the page below it.
        // This holds at once, before the transition ends.
        QCOMPARE(pages(), QStringList({"主選單", "主選單_樓層*"}));
        pass(0.25);
        tap(floors->node()->child("BackBox"));
        pass(0.25);
        QCOMPARE(pages(), QStringList("主選單*"));
        // The root has no page to return to, so it stays visible.
        root->OnClick_BackBTN();
        QVERIFY(root->IsVisible());

        menu->AddPage(page("主選單_情境", root));
        // The page is still on its way in when it is cleared.
        menu->Clear_ChildPage();
        QCOMPARE(pages(), QStringList("主選單*"));
    }

    void aMenuDestroyedOnItsWayLeavesTheAppUsable()
    {
        UIPageBIM *root = menu->node()->componentBelow<UIPageBIM>();
        menu->AddPage(page("主選單_樓層", root));
        pass(0.1);
        QVERIFY(UIShield::On());
        menu->node()->destroyNow();
        // A shield that outlived its menu would stay up with nothing left to end it.
        QVERIFY(!UIShield::On());
        // cleanup() destroys the menu after each test, so it needs a new one.
        init();
    }

    void rowsAreInsertedAtTheirIndex()
    {
        UIPageBIM *root = menu->node()->componentBelow<UIPageBIM>();
        const auto row = [](const QString &text) { return UIItemBase::Load_Button({.Text = text}); };
        root->AddItem(row("b"));
        root->AddItem(row("a"), 0);
        QStringList texts;
        for (const UIItemBase *item : root->node()->componentsBelow<UIItemBase>())
            texts << item->Text();
        QCOMPARE(texts, QStringList({"a", "b"}));
        root->Clear();
        // The rows are gone after the next step of the clock at the latest.
        Clock::step();
        QVERIFY(!root->node()->componentBelow<UIItemBase>());
    }
};

QTEST_MAIN(tst_LeftMenu)
#include "tst_LeftMenu.moc"
