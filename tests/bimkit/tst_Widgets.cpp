/*
 * Drives the widgets as a user would: each test that needs widgets builds its own stage, puts
 * pages, rows or panels on it, lets time pass in steps and then taps, types or reads back geometry
 * and state. Widgets are looked up by their ui_id through ui_bim::Find, so many tests prove a
 * removal by a failing lookup. Animations advance only as far as the time a test lets pass, which
 * is how it can step in halfway through a slide. The last test needs no stage and checks a table
 * of default columns.
 */
#include "KitStage.h"
#include "bimkit/panel/ui_icon_base.h"
#include "bimkit/rows/ui_detail_fold_group.h"
#include "core/texts/Lexical.h"
#include "planned/bimkit/pages/ui_group_fold.h"
#include "planned/bimkit/pages/ui_group_lable.h"
#include "planned/bimkit/pictures/ui_camera_shot.h"
#include "planned/bimkit/pictures/ui_image_view_draw.h"
#include "planned/bimkit/rows/ui_item_lable.h"
#include "planned/bimkit/rows/ui_item_switch.h"
#include "planned/bimkit/rows/ui_item_textbox.h"
#include "planned/bimkit/rows/ui_toggle_field.h"
#include "planned/bimkit/rows/ui_toggle_group.h"
#include "planned/bimkit/rows/ui_toggle_select.h"
#include "planned/bimkit/uHelper.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/InputField.h"
#include "platform/tree/Graphics.h"

#include <QQuickWindow>

using namespace ui_corvane;

class tst_Widgets : public QObject {
    Q_OBJECT

    static ui_panel *openPanel(const KitStage &stage)
    {
        Node *node = ui_helper::Load("ui_panel");
        node->setParentNode(stage.canvas());
        return node->component<ui_panel>();
    }

    // The page has to exist, because the result of the lookup is used unchecked. Being visible
    // isn't enough: its left edge must also lie within one unit of the panel's, so a page that
    // stopped halfway through a slide fails.
    static bool shows(const ui_panel *panel, const char *id)
    {
        const ui_bim *page = ui_bim::Find(id);
        return page->isVisible() && std::abs(page->node()->mapToItem(panel->node(), QPointF()).x()) < 1;
    }
    static const Node *inputOf(const ui_item_textbox *box)
    {
        return box->node()->componentBelow<InputField>()->node();
    }

private slots:
    void initTestCase()
    {
        // Test mode redirects the standard paths away from the user's own files, so it has to be
        // on before the stage opens.
        QStandardPaths::setTestModeEnabled(true);
        KitStage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    void optionsOfTheBaseClassAreAppliedFirst()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        QStringList told;
        auto *group = KitStage::make<ui_detail_fold_group>("a");
        const auto tell = [&](bool open) { told << QString("%1 %2").arg(group->ui_id).arg(open); };
        // The list runs against the order in which it must take effect. The expected "b 1" needs
        // the new id to be set before the group opens, although ui_id comes last, and the listener
        // to be attached before IsOpen is applied.
        group->SetAttribute({ui_detail_fold_group::Attribute::OnValueChanged(tell),
                             ui_detail_fold_group::Attribute::IsOpen(true), ui_page::Attribute::Spacing(7),
                             ui_bim::Attribute::ui_id("b")});
        QCOMPARE(told, QStringList("b 1"));
        auto *text = group->node()->componentBelow<ui_fix_text>();
        text->SetAttribute({ui_fix_text::Attribute::text("pump"), ui_bim::Attribute::ui_id("c")});
        QCOMPARE(text->text(), "pump");

        QVERIFY(page->AddChild(group));
        QCOMPARE(ui_bim::Find("b"), group);
        // An id that is already in use can't be loaded a second time; the result is null.
        QVERIFY(!ui_helper::Load<ui_detail_fold_group>("b"));
        // This group is made under a free id and only then renamed to the taken one, so the clash
        // has to be caught by AddChild. The lookup must go on finding the first group.
        auto *rejected = KitStage::make<ui_detail_fold_group>("c", {ui_bim::Attribute::ui_id("b")});
        QVERIFY(!page->AddChild(rejected));
        QCOMPARE(ui_bim::Find("b"), group);
        // Destroying the content frees the ids of the children, while the page itself stays
        // registered.
        page->DestroyAllContentChild();
        QVERIFY(!ui_bim::Find("b"));
        QCOMPARE(ui_bim::Find("page"), page);
    }

    void destroyedOrHiddenRowReleasesItsTouch()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        int taps = 0;
        const auto row = [&](const QString &id) {
            auto *row =
                KitStage::make<ui_item_lable>(id, {ui_item::Attribute::Highlight(true),
                                                   ui_item::Attribute::OnClick([&](ui_item *) { ++taps; })});
            page->AddChild(row);
            return row;
        };
        auto *first = row("first"), *second = row("second"), *third = row("third");
        pass(0.1);

        Hand finger(0), other(1);
        finger.press(middleOf(first->node()));
        other.press(middleOf(second->node()));
        other.release(middleOf(second->node()));
        QCOMPARE(taps, 0); // only one touch is handled at a time
        // The row goes away while the first finger still rests on it. If the touch weren't given
        // up with the row, the following tap on the second row would be ignored like the one
        // above.
        first->DestroyImmediateSelf(true);
        finger.release({});
        pass(0.1);
        tap(second->node());
        QCOMPARE(taps, 1);

        // The same for a row that is merely hidden. The check needs the third row, as the second
        // can no longer be tapped.
        finger.press(middleOf(second->node()));
        second->node()->setActive(false);
        finger.release({});
        pass(0.1);
        tap(third->node());
        QCOMPARE(taps, 2);
    }

    void togglesOfAGroup_data()
    {
        QTest::addColumn<bool>("allowOff");
        QTest::addColumn<bool>("allowMulti");
        QTest::addColumn<QString>("taps");
        QTest::addColumn<QString>("selected");
        // Toggle "a" starts selected. The first tap on "b" moves the selection there, the second
        // would clear it and is refused.
        QTest::newRow("one stays") << false << false << "bb"
                                   << "b";
        QTest::newRow("one at most") << true << false << "bb"
                                     << "";
        // Here "a" starts as the only one, so the first tap on it is refused. Then "b" joins, "a"
        // leaves, and the last tap on "b" is refused because it is alone again.
        QTest::newRow("the last one stays") << false << true << "abab"
                                            << "b";
        // Starting from "a", the taps give "ab", "b", "ab" and finally "a".
        QTest::newRow("any") << true << true << "baab"
                             << "a";
    }
    void togglesOfAGroup()
    {
        QFETCH(bool, allowOff);
        QFETCH(bool, allowMulti);
        QFETCH(QString, taps);
        QFETCH(QString, selected);
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        const auto group = std::make_shared<ui_toggle_group>();
        group->SetAttribute({ui_toggle_group::Attribute::AllowToggleOff(allowOff),
                             ui_toggle_group::Attribute::AllowMultiSelect(allowMulti)});
        QList<ui_toggle *> toggles;
        for (const char *id : {"a", "b", "gone"}) {
            auto *toggle =
                KitStage::make<ui_toggle_field>(id, {ui_toggle_field::Attribute::IsSelect(*id == 'a')});
            page->AddChild(toggle);
            toggle->SetGroup(group);
            // Joining the same group twice must not enter the toggle twice, or the comparison of
            // the lists below would fail.
            toggle->SetGroup(group);
            toggles << toggle;
        }
        // The group has to forget a destroyed toggle by itself. Taking it off the local list first
        // leaves exactly the two that should remain.
        toggles.takeLast()->DestroyImmediateSelf(true);
        QCOMPARE(group->Toggles(), toggles);
        pass(0.1);
        for (const QChar id : taps)
            tap(ui_bim::Find(id)->node());
        QString now;
        for (const ui_toggle *toggle : toggles)
            now += toggle->IsSelect() ? toggle->ui_id : "";
        QCOMPARE(now, selected);
    }

    void aToggleShowsItsStateByItsIcon()
    {
        const KitStage stage;
        auto *toggle = KitStage::make<ui_toggle_select>("toggle");
        stage.page<ui_page>()->AddChild(toggle);
        const Node *icon = toggle->node()->child("Container")->child("Icon");
        // Waits until the change of the icon has run its course, then compares both signs of
        // state. The size follows the selection alone, 2 or 1, while the colour counts as selected
        // only if the toggle is enabled too.
        const auto shows = [&](bool selected, bool enabled) {
            pass(0.4);
            return toggle->IsSelect() == selected && icon->localScale().x() == (selected ? 2 : 1) &&
                   Graphics::color(icon) == ui_item::colorOf(selected && enabled);
        };
        QVERIFY(shows(true, true));
        toggle->SetInteractable(false);
        QVERIFY(shows(true, false));
        toggle->SetIsSelect(false);
        QVERIFY(shows(false, false));
        toggle->SetInteractable(true);
        QVERIFY(shows(false, true));
        // Selecting a disabled toggle enlarges the icon at once but leaves it in the unselected
        // colour. Enabling it afterwards has to bring the colour in without another selection.
        toggle->SetInteractable(false);
        toggle->SetIsSelect(true);
        QVERIFY(shows(true, false));
        toggle->SetInteractable(true);
        QVERIFY(shows(true, true));

        // A colour set for the icon itself must survive disabling and enabling, which otherwise
        // assign the colours of the state.
        toggle->Set_IconAttribute({IconAttribute::Color("orange")});
        toggle->SetInteractable(false);
        toggle->SetInteractable(true);
        QCOMPARE(Graphics::color(icon), QColor("orange"));
    }

    void picturesAreNumberedAnew()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        auto *shot = KitStage::make<ui_camera_shot>("s");
        page->AddChild(shot);
        // Loading gives null if the id is taken, so a number still in use makes this return false.
        const auto add = [&](int number) {
            auto *picture = ui_helper::Load<ui_image_view_draw>("s_view_" + QString::number(number));
            return picture && shot->AddChild(picture);
        };
        for (int number : {0, 1, 2, 3})
            QVERIFY(add(number));
        ui_bim::Find("s_view_1")->DestroyImmediateSelf(true);
        ui_bim::Find("s_view_2")->DestroyImmediateSelf(true);
        // Pictures 0 and 3 are left, and renaming closes the gap by turning 3 into 1. Without it
        // the id s_view_3 would still be taken and adding 3 would fail. The loop below also checks
        // that the numbers follow the order of the items.
        shot->Rename_items_ui_id();
        QVERIFY(add(2) && add(3));
        for (int number : {0, 1, 2, 3})
            QCOMPARE(ui_bim::Find("s_view_" + QString::number(number)), shot->items().at(number));
    }

    void pageIsRemovedEvenIfItsAnimationIsInterrupted()
    {
        const KitStage stage;
        ui_panel *panel = openPanel(stage);
        panel->SetFadeInPage(ui_panel::FADE_IN_PAGE::right_to_left);
        for (const char *id : {"1", "2", "3"}) {
            panel->AddChild(KitStage::make<ui_page>(id));
            pass(0.3);
        }
        const auto placeOf = [&](const char *id) {
            return ui_bim::Find(id)->node()->mapToItem(panel->node(), QPointF()).x();
        };
        QCOMPARE(placeOf("3"), 0.0);
        QVERIFY(panel->DestroyChild("3"));
        pass(0.1);
        // The slide that removes "3" is still running. Starting the next removal must finish it at
        // once, since "3" is looked up straight afterwards with no time passing in between.
        QVERIFY(panel->DestroyChild("2"));
        QVERIFY(!ui_bim::Find("3"));
        pass(0.3);
        QCOMPARE(panel->L_page(), QStringList("1"));
        QCOMPARE(placeOf("1"), 0.0);
        // An interrupted slide must not leave the panel locked or the remaining page hidden.
        QVERIFY(panel->interactable() && ui_bim::Find("1")->isVisible());
    }

    void pageIsOnlyRemovedOnce()
    {
        const KitStage stage;
        ui_panel *panel = openPanel(stage);
        panel->SetFadeInPage(ui_panel::FADE_IN_PAGE::right_to_left);
        for (const char *id : {"1", "2", "3", "4"}) {
            panel->AddChild(KitStage::make<ui_page>(id));
            pass(0.3);
        }
        panel->DestroyChild("4");
        pass(0.1);
        panel->DestroyChild("4"); // ignored, because the page is already closing
        pass(0.3);
        // Only "4" may be missing; had the second call counted as well, the page beneath it would
        // be gone too.
        QCOMPARE(panel->L_page(), QStringList({"1", "2", "3"}));
        QVERIFY(shows(panel, "3"));
        // Removing a page from the bottom of the stack must not move the one on show.
        panel->DestroyChild("1");
        pass(0.3);
        QCOMPARE(panel->L_page(), QStringList({"2", "3"}));
        QVERIFY(shows(panel, "3"));
    }

    void aPageArrivesInAPanelThatChangesMeanwhile()
    {
        const KitStage stage;
        ui_panel *panel = openPanel(stage);
        panel->SetFadeInPage(ui_panel::FADE_IN_PAGE::right_to_left);
        // Changes the width 0.1 after the slide began and then waits for its end, so the target of
        // the slide shifts while the page is on its way.
        const auto resize = [panel](double width) {
            pass(0.1);
            panel->node()->setSizeDelta({width, 0});
            pass(0.3);
        };
        panel->AddChild(KitStage::make<ui_page>("1"));
        // 400 and 900 lie on either side of 560, to which each round returns. So the panel grows
        // during one removal and shrinks during the other.
        for (const double width : {400, 900}) {
            panel->AddChild(KitStage::make<ui_page>("2"));
            resize(width);
            QVERIFY(shows(panel, "2"));
            panel->DestroyChild("2");
            resize(560);
            QVERIFY(shows(panel, "1"));
            QCOMPARE(panel->L_page(), QStringList("1"));
        }
        panel->AddChild(KitStage::make<ui_page>("2"));
        pass(0.1);
        // Another direction chosen during the slide must neither strand the page beside the panel
        // nor keep the panel from taking input.
        panel->SetFadeInPage(ui_panel::FADE_IN_PAGE::left_to_right);
        pass(0.3);
        QVERIFY(shows(panel, "2") && panel->interactable());
    }

    void aPanelLosesWhatItHolds_data()
    {
        QTest::addColumn<bool>("bySetter");
        QTest::newRow("destroyed") << false;
        QTest::newRow("set to none") << true;
    }
    void aPanelLosesWhatItHolds()
    {
        QFETCH(bool, bySetter);
        const KitStage stage;
        ui_panel *panel = openPanel(stage);
        const Node *pages = panel->node()->child("Pages");
        // Measured before the tail and the bar take their share, so that the end of the test can
        // demand exactly this height again.
        const double height = pages->height();
        auto *text = KitStage::make<ui_little_text>("text");
        auto *arrow = KitStage::make<ui_little_anim_arrow>("arrow");
        auto *logout = ui_helper::Load("ui_page/ui_page_head_style0")->component<ui_page_head>();
        // The head is loaded by its path and not made with an id, so it gets one here for the
        // lookup below.
        logout->ui_id = "logout";
        auto *bar = KitStage::make<ui_panel_bottom>("bar");
        const QList<ui_bim *> all{text, arrow, logout, bar};
        for (ui_bim *widget : all)
            ui_insert_point::Insert(widget, panel->node());
        panel->SetLittleText(text);
        panel->SetLittleArrow(arrow);
        panel->SetLogoutBTN(logout);
        panel->SetEnableTail(true);
        panel->SetBottom(bar);
        QVERIFY(pages->height() < height);

        if (bySetter) {
            // Setting null does more than let go of a widget: the lookups below expect it to be
            // destroyed as well.
            panel->SetLittleText(nullptr);
            panel->SetLittleArrow(nullptr);
            panel->SetLogoutBTN(nullptr);
            panel->SetBottom(nullptr);
        } else {
            for (ui_bim *widget : all)
                widget->DestroyImmediateSelf(true);
        }
        // The widgets are looked up only after one step of the clock, so they need not vanish
        // within the call itself.
        Clock::step();
        for (const char *id : {"text", "arrow", "logout", "bar"})
            QVERIFY2(!ui_bim::Find(id), id);
        // These calls work on a panel whose parts are gone. They would reach destroyed widgets if
        // the panel still held on to them.
        panel->RemoveAllListeners();
        panel->SetOpenSecretBTN(true);
        panel->SetEnableTail(false);
        QCOMPARE(pages->height(), height);
    }

    void pagesEndAboveTheBottomBar()
    {
        const KitStage stage;
        ui_panel *panel = openPanel(stage);
        const Node *pages = panel->node()->child("Pages");
        auto *bar = KitStage::make<ui_panel_bottom>("bar");
        panel->SetBottom(bar);
        // The bar is resized after it was handed to the panel, first to 120 and then down to 40,
        // so the pages must follow each change and not only the height found by SetBottom.
        for (const int height : {120, 40}) {
            bar->SetHeight(height);
            QCOMPARE(pages->offsetMin().y(), height);
        }
    }

    void iconsOfTheBottomBarOnlyMoveUpBehindAVisibleIcon()
    {
        const KitStage stage;
        auto *bar = KitStage::make<ui_panel_bottom>("bar");
        ui_insert_point::Insert(bar, stage.canvas());
        for (const char *id : {"a", "b", "c"})
            bar->AddChild(KitStage::make<ui_icon_base>(id));
        const QList<ui_icon_base *> icons = bar->Icons();
        for (const ui_icon_base *icon : icons)
            icon->node()->setSizeDelta({60, 60});
        bar->SetSpacing(10);
        const auto places = [&] {
            QList<double> places;
            for (const ui_icon_base *icon : icons)
                places << icon->node()->anchoredPosition().x();
            return places;
        };
        // Each icon takes 60 plus a spacing of 10, so the places are 70 apart, beginning at half
        // the spacing: 5, 75, 145.
        const QList<double> all{5, 75, 145};
        QCOMPARE(places(), all);
        // The third icon moves up to 75. The hidden one keeps its place, which is why 75 appears
        // twice.
        icons[1]->SetIsVisible(false);
        QCOMPARE(places(), QList<double>({5, 75, 75}));
        icons[1]->SetIsVisible(true);
        // With the first icon hidden no visible icon precedes the second, so nothing moves up and
        // the gap at the start remains.
        icons[0]->SetIsVisible(false);
        QCOMPARE(places(), all);
        // Aligned to the right, the places are the same with the sign reversed. The first icon is
        // still hidden here, and again the others don't move up.
        bar->SetStyle(ui_panel_bottom::STYLE::AlignedRight);
        QCOMPARE(places(), QList<double>({-5, -75, -145}));
    }

    void aFoldGroupHidesItsRows()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        auto *group = KitStage::make<ui_group_fold>("group");
        QVERIFY(page->AddChild(group));
        auto *row = KitStage::make<ui_item_lable>("row");
        QVERIFY(group->AddChild(row));
        // Closing comes first, so that opening has to bring back a row that was already hidden.
        for (const bool open : {false, true}) {
            group->SetIsOpen(open);
            QCOMPARE(row->node()->activeInHierarchy(), open);
        }
        QVERIFY(group->DestroyChild("row"));
        // Removal from the group may take a while, so the row is only looked for after this wait.
        pass(0.5);
        QVERIFY(!ui_bim::Find("row"));
    }

    void aLittleTextIsTappedOnItsLetters()
    {
        const KitStage stage;
        int taps = 0;
        auto *text = KitStage::make<ui_little_text>(
            "text", {ui_little_text::Attribute::text("圖層"),
                     ui_little_text::Attribute::Style(ui_little_text::STYLE::中文靠右),
                     ui_little_text::Attribute::OnClick([&] { ++taps; })});
        ui_insert_point::Insert(text, stage.canvas());
        text->node()->setAnchoredPosition({-300, 0});
        pass(0.1);
        tap(text->node());
        QCOMPARE(taps, 1);
    }

    void aGroupShowsItsHead()
    {
        const KitStage stage;
        auto *group = KitStage::make<ui_group_lable>("group", {ui_nest::Attribute::ui_Headtext("給排水"),
                                                               ui_group_lable::Attribute::HeadColor("red")});
        stage.page<ui_page>()->AddChild(group);
        pass(0.1);
        const Node *text = group->node()->componentBelow<ui_fix_text>()->node();
        // The size is measured because a head that collapsed would still hold its text. Layout
        // needs the short wait above before the numbers mean anything.
        QVERIFY(text->height() > 20 && text->width() > 100);
        QCOMPARE(group->HeadColor(), QColor("red"));
    }

    void aRowThatIsDisabledOnItsWayCanBeUsedLater()
    {
        const KitStage stage;
        auto *row = KitStage::make<ui_item_switch>(
            "row", {ui_item_switch::Attribute::FadeIn_Play(DIRECTION_FADE::right_to_left, 500, 0)});
        stage.page<ui_page>()->AddChild(row);
        pass(0.1);
        // The row is disabled while it is still fading in. The end of the fade must not enable it
        // behind the caller's back, so the first tap has no effect, and enabling it later must
        // still work.
        row->SetInteractable(false);
        pass(0.3);
        const Node *track = row->node()->child("Container")->child("Switch");
        tap(track);
        QVERIFY(!row->isOn());
        row->SetInteractable(true);
        tap(track);
        QVERIFY(row->isOn());
    }

    void aRowSlidesInUnlessItWasToldOtherwise()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        auto *stays = KitStage::make<ui_item_lable>("stays"), *goes = KitStage::make<ui_item_lable>("goes");
        for (ui_item_lable *row : {stays, goes})
            page->AddChild(row);
        // Called right after the row was added, before any time has passed. This request has to
        // win over the fade-in that "stays" goes through without being told.
        goes->FadeOut();
        pass(0.4);
        QCOMPARE(stays->Fade, FADE::FadeInDone);
        QCOMPARE(goes->Fade, FADE::FadeOutDone);
    }

    void itemsCanIgnoreTheirHiddenPage()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        auto *row = KitStage::make<ui_item_lable>("row"), *other = KitStage::make<ui_item_lable>("other");
        int taps = 0;
        for (ui_item_lable *item : {row, other}) {
            page->AddChild(item);
            item->OnClick.add([&](ui_item *) { ++taps; });
        }
        pass(0.1);
        // This row detaches itself from the opacity and input of the groups above it, whereas
        // "other" follows the page. Hence only one of the two taps below counts.
        row->node()->component<CanvasGroup>()->setIgnoreParentGroups(true);
        page->SetIsVisible(false);
        // Opacity multiplies down the item tree, so an item's own value says nothing about what is
        // seen; the product over all its parents does.
        const auto shown = [](const QQuickItem *item) {
            double opacity = 1;
            for (; item; item = item->parentItem())
                opacity *= item->opacity();
            return opacity;
        };
        QCOMPARE(shown(row->node()), 1.0);
        QCOMPARE(shown(other->node()), 0.0);
        tap(row->node());
        tap(other->node());
        QCOMPARE(taps, 1);
        auto *late = KitStage::make<ui_item_lable>("late");
        page->AddChild(late);
        // A row added to a hidden page has to be hidden immediately, as no time passes before the
        // check.
        QCOMPARE(shown(late->node()), 0.0);
        // Outside the page its hidden state no longer applies, so this row shows again at once.
        other->node()->setParentNode(stage.canvas());
        QCOMPARE(shown(other->node()), 1.0);
        // The row that ignored its page is gone now, and its removal must not make the rest of the
        // hidden page visible.
        row->DestroyImmediateSelf(true);
        QCOMPARE(shown(late->node()), 0.0);
        page->SetIsVisible(true);
        QCOMPARE(shown(other->node()), 1.0);
        QCOMPARE(shown(late->node()), 1.0);
    }

    void aTextBoxKeepsWhatWasTyped()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        const auto add = [&](const QString &id) {
            // The text is an entry of Words and not a fixed string, which lets an untouched box
            // follow a change of language.
            auto *box =
                KitStage::make<ui_item_textbox>(id, {ui_item_textbox::Attribute::text(Words::description)});
            page->AddChild(box);
            return box;
        };
        const auto *untouched = add("untouched"), *typed = add("typed"), *emptied = add("emptied");
        pass(0.1);
        tap(inputOf(typed));
        Hand::type("軸封", false);
        tap(inputOf(emptied));
        // Two backspaces remove both characters of "說明". The box must then stay empty and not be
        // filled again by the next translation.
        Hand::type("\b\b", false);
        // Ending with zhtw returns to the language in which the boxes were filled.
        const QStringList languages{"en", "zhtw"}, texts{"Description", "說明"};
        for (qsizetype i = 0; i < languages.size(); ++i) {
            Lexical::Instance().SetLang(languages[i]);
            ui_bim::SwitchLanguage();
            QCOMPARE(untouched->text(), texts[i]);
            QCOMPARE(typed->text(), "說明軸封");
            QCOMPARE(emptied->text(), "");
        }
    }

    void aTextBoxGrowsWithItsText()
    {
        const KitStage stage;
        using Type = ui_item_textbox::TextBoxType;
        auto *box = KitStage::make<ui_item_textbox>("box");
        stage.page<ui_page>()->AddChild(box);
        // Gives the height of the box only if the letters fit into their area, and 0 otherwise.
        // Every comparison below therefore fails on text that is cut off, whatever the height of
        // the box.
        const auto show = [&](Type type, const QString &text) {
            box->SetAppearance_type(type);
            box->SetText(text);
            pass(0.1);
            const QQuickItem *letters = inputOf(box)->graphics().last();
            return letters->property("contentHeight").toDouble() <= letters->height() ? box->node()->height()
                                                                                      : 0;
        };
        // This makes four lines, and three times as many, twelve, in the longer text.
        const QString lines = QString("軸封滴水\n").repeated(4), more = lines.repeated(3);
        QVERIFY(show(Type::小, lines) > 70);
        // The box has just grown for four lines and must shrink back to exactly 70 for a single
        // one. The large type holds four lines within its 210 and grows only for twelve.
        QCOMPARE(show(Type::小, "軸封滴水"), 70.0);
        QCOMPARE(show(Type::大, lines), 210.0);
        QVERIFY(show(Type::大, more) > 210);
    }

    void aSelectorCanBeUsedInAPageOrGroup()
    {
        const KitStage stage;
        auto *page = stage.page<ui_page>();
        auto *group = KitStage::make<ui_group_fold>("group");
        page->AddChild(group);
        for (ui_insert_point *place : std::initializer_list<ui_insert_point *>{page, group}) {
            // The id is built from that of the place, so the two selectors don't clash while both
            // exist.
            auto *selector = KitStage::make<ui_select_type>("selector of " + place->ui_id);
            place->AddChild(selector);
            pass(0.1);
            tap(selector->node()->child("Container")->child("Xray"));
            QCOMPARE(selector->Select(), ui_select_type::SELECT::Xray);
        }
    }

    void aPhotoKeepsItsColours()
    {
        const KitStage stage;
        auto *row = KitStage::make<ui_toggle_select>("row");
        stage.page<ui_page>()->AddChild(row);
        // Reads the pixel in the middle of the icon from the rendered window, because a tint laid
        // over the picture wouldn't show in the picture itself.
        const auto shown = [&] {
            pass(0.1);
            const Node *icon = row->node()->child("Container")->child("Icon");
            const QPointF middle = icon->mapRectToScene(icon->boundingRect()).center();
            return Stage::window()->grabWindow().pixelColor(middle.toPoint());
        };
        const QColor brown("#B08968");
        QImage photo(40, 40, QImage::Format_RGB32);
        photo.fill(brown);
        row->SetTexture(photo);
        QCOMPARE(shown(), brown);
        // Disabling and deselecting recolour an ordinary icon. A photo has to come out in the same
        // brown in each of these states.
        row->SetInteractable(false);
        QCOMPARE(shown(), brown);
        row->SetInteractable(true);
        row->SetIsSelect(false);
        QCOMPARE(shown(), brown);
    }

    void defaultColumnsOfCategories()
    {
        QVERIFY(!uHelper::GetDefaultColumn("Roofs"));
        const auto walls = uHelper::GetDefaultColumn("Walls");
        // The English and the Chinese name of a category lead to the same columns; a category
        // without defaults, such as Roofs, gives an empty result.
        QCOMPARE(walls, uHelper::GetDefaultColumn("牆"));
        QVERIFY(walls->contains("Materials and Finishes|Structural Material"));
        for (const char *name : {"管", "機械設備", "結構鋼筋", "燈具", "樓梯"}) {
            const auto columns = uHelper::GetDefaultColumn(name);
            // A column is written as group and parameter joined by "|", as in "Materials and
            // Finishes|Structural Material". A bar at either end would mean that one half is
            // missing. Each category listed above needs defaults, because the result is used
            // without a check.
            for (const QString &column : *columns)
                QVERIFY2(!column.startsWith('|') && !column.endsWith('|'), qUtf8Printable(column));
        }
    }
};

QTEST_MAIN(tst_Widgets)
#include "tst_Widgets.moc"
