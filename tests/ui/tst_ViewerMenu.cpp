/*
 * Loads the rows of the viewer's menu, puts them into one column on the stage, and checks what
 * they show and report when tapped. Toggle rows act through a shared group that decides how many
 * may be on, and the other rows report through callbacks given at loading. The column is made once
 * for all tests, so a test normally destroys its rows at the end. The shield is likewise shared,
 * and has to be off again before other rows can be tapped.
 */
#include "Column.h"
#include "Finger.h"
#include "core/VYAB.h"
#include "planned/ui/PlannedUiTypes.h"
#include "planned/ui/items/UIItemImage.h"
#include "planned/ui/items/UIItemInputField.h"
#include "planned/ui/items/UIItemSwitch.h"
#include "planned/ui/items/UIItemTitleSub.h"
#include "planned/ui/items/UIItem_TextLR.h"
#include "platform/graphics/Label.h"
#include "platform/rect/LayoutElement.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Extensions.h"
#include "ui/viewerkit/UIItemToggle.h"
#include "ui/viewerkit/UIShield.h"

#include <QtTest>

class tst_ViewerMenu : public QObject {
    Q_OBJECT

    Node *menu = nullptr;

private slots:
    void initTestCase()
    {
        registerPlannedUiTypes();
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
            // The second list holds all rows that are off, not just the one switched off last.
            // With three rows, choosing "b" leaves "a" and "c", which gives "b2".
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
        // A row keeps its first group, so this call has no effect.
        rows[1]->SetUIToggleGroup(std::make_shared<Welmar::UI::UIToggleGroup>());
        QCOMPARE(rows[1]->UIToggleGroup(), group);
        // A row chosen by code is reported like a tapped one. Loading "a" as chosen and tapping
        // "b" a second time have added nothing to the list.
        rows[2]->SetIsOn(true);
        QCOMPARE(told, QStringList({"b2", "c2"}));
    }

    void groupsLimitWhichTogglesAreOn_data()
    {
        QTest::addColumn<bool>("multi");
        QTest::addColumn<bool>("off");
        // Row "a" is selected at first. These are the selected rows after a tap on "a", and then on "b".
        QTest::addColumn<QString>("afterTheFirst");
        QTest::addColumn<QString>("afterTheSecond");
        // AllowToggleOff decides about the tap on "a": if it is false, the last selected row stays
        // on. MultiToggle decides whether "b" joins "a" or replaces it, which makes the difference
        // between "ab" and "b".
        QTest::newRow("one") << false << false << "a"
                             << "b";
        QTest::newRow("one or none") << false << true << ""
                                     << "b";
        QTest::newRow("any number") << true << true << ""
                                    << "b";
        QTest::newRow("at least one") << true << false << "a"
                                      << "ab";
    }

    void groupsLimitWhichTogglesAreOn()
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
        // QTEST compares with the column of that name in the current data row.
        QTEST(on(), "afterTheFirst");
        tap(rows[1]->node());
        QTEST(on(), "afterTheSecond");
        for (const UIItemToggle *row : std::as_const(rows))
            row->node()->destroyNow();
        // Destroyed rows must leave their group, or it would keep pointers to rows that no longer
        // exist.
        QVERIFY(group->Toggles().isEmpty());
    }

    void switchReportsTapsButNotItsInitialState()
    {
        QList<bool> told;
        auto *row = UIItemSwitch::Load_Switch({.IsOn = false, .OnChanged = [&](bool on) { told << on; }});
        row->node()->setParentNode(menu);
        Clock::step();
        QVERIFY(!row->IsOn() && told.isEmpty());
        // The tap goes to the switch inside the row, and the report carries the state after the
        // change.
        tap(row->node()->child("OnOff"));
        QVERIFY(row->IsOn());
        QCOMPARE(told, QList<bool>{true});
        row->node()->destroyNow();
    }

    void placeholderIsHiddenByAnInput()
    {
        auto *row = UIItemInputField::Load_InputField({.Placeholder = "1F"});
        const Label *hint = Graphics::label(row->node()->child("Input")->child("Placeholder"));
        QVERIFY(hint->isVisible());
        row->SetInputText("B2");
        QVERIFY(!hint->isVisible());
        // This row never got a parent, so nothing else would destroy it.
        row->DestroySelf();
    }

    void enterEndsAnInputOrBeginsALine_data()
    {
        QTest::addColumn<UIItemInputField::LineTypeEnum>("type");
        QTest::addColumn<QString>("text");
        QTest::addColumn<QStringList>("told");
        // The text typed is "1\n2\n3\n4\n5". Here the first line break ends the input, so "1" is
        // reported once and the rest isn't entered. With MultiLineNewline the breaks become part
        // of the text and nothing is reported while typing.
        QTest::newRow("one line") << UIItemInputField::SingleLine << "1" << QStringList("1");
        QTest::newRow("to submit") << UIItemInputField::MultiLineSubmit << "1" << QStringList("1");
        QTest::newRow("several lines")
            << UIItemInputField::MultiLineNewline << "1\n2\n3\n4\n5" << QStringList();
    }
    void enterEndsAnInputOrBeginsALine()
    {
        QFETCH(UIItemInputField::LineTypeEnum, type);
        QStringList told;
        auto *row = UIItemInputField::Load_InputField(
            {.OnEndEdit = [&](const QString &text) { told << text; }, .LineType = type});
        row->node()->setParentNode(menu);
        Clock::step();
        const double height = row->node()->height();
        tap(row->node()->child("Input"));
        Hand::type("1\n2\n3\n4\n5", false);
        Clock::step();
        QTEST(row->InputText(), "text");
        QTEST(told, "told");
        // The row grows only if it has taken in all five lines, which is the case in which nothing
        // was told. After a single "1" the height must be unchanged.
        QCOMPARE(row->node()->height() > height, told.isEmpty());
        // Ends the input by code, so the type that hasn't reported yet also hands over its whole
        // text.
        row->OnEndEdit();
        QCOMPARE(told.last(), row->InputText());
        row->node()->destroyNow();
    }

    void textsAreCentredInTheirRows()
    {
        auto *heading = UIItemBase::Load_Lable({.Text = "B2", .PreferredHeight = 60});
        auto *beside = UIItemBase::Load_Text({.Text = "B2", .Icon = VYAB::Icon("New_Edit")});
        for (const UIItemBase *row : {heading, beside})
            row->node()->setParentNode(menu);
        Clock::step();
        const auto room = [](const UIItemBase *row) {
            // Gives the text's rectangle in the coordinates of its row, so it can be compared
            // directly with the row's size.
            return row->node()->mapRectFromItem(row->node()->child("Text"),
                                                row->node()->child("Text")->boundingRect());
        };
        const double seven = double(Extensions::ToPixel(7.f));
        // The heading keeps 7 units free above and below its text. A row of 60 units thus leaves
        // 46 for the text itself.
        QCOMPARE(room(heading).top(), seven);
        QCOMPARE(heading->node()->height() - room(heading).bottom(), seven);
        QCOMPARE(heading->node()->component<LayoutElement>()->preferredHeight(),
                 double(Extensions::ToPixel(60.f)));
        // The text must be centred in the whole row, and not in the space that the icon leaves.
        QCOMPARE(room(beside).center().x(), beside->node()->width() / 2);
        for (const UIItemBase *row : {heading, beside})
            row->node()->destroyNow();
    }

    void coloursCanBeChangedLater()
    {
        auto *two = UIItem_TextLR::Load_TextLR({.TextL = "a", .TextR = "b", .Icon = VYAB::Icon("New_Edit")});
        two->SetIconColor("red");
        two->SetRight_Color("green");
        auto *title = UIItemTitleSub::Load_TitleSub({.Title = "a", .Subtitle = "b"});
        title->SetSubColor("blue");
        title->SetIconColor("red"); // ignored, because the title has no icon
        QCOMPARE(Graphics::color(two->node()->child("Icon")), QColor("red"));
        QCOMPARE(Graphics::color(two->node()->child("TextR")), QColor("green"));
        QCOMPARE(Graphics::color(title->node()->child("Sub")), QColor("blue"));
        // Still white, since the call for the missing icon changed nothing.
        QCOMPARE(title->IconColor(), QColor("white"));
        QCOMPARE(two->Type(), UIItemBase::TypeEnum::TextLR);
        two->DestroySelf();
        title->DestroySelf();
    }

    void missingPictureIsReplacedByADefault()
    {
        QImage told;
        auto *row = UIItemImage::Load_Image(
            {.URL = "missing.jpg", .OnClick = [&](const QImage &picture) { told = picture; }});
        row->node()->setParentNode(menu);
        pass(0.1);
        tap(row->node());
        // A tap hands over the picture, and it isn't null although the file is missing.
        QVERIFY(!told.isNull());
        QCOMPARE(row->node()->height(), double(Extensions::ToPixel(144.f)));
        told = {};
        // Loading replaces all the settings of the row instead of adding to them. The action from
        // before is gone, and the height changes from 144 to 88 units.
        row->Load({.URL = "other.jpg"}); // the reloaded row has no action for taps
        pass(0.1);
        tap(row->node());
        QVERIFY(told.isNull());
        QCOMPARE(row->node()->height(), double(Extensions::ToPixel(88.f)));
        row->node()->destroyNow();
    }

    void shieldBlocksTaps()
    {
        int clicks = 0;
        auto *row = UIItemBase::Load_Button({.OnClick = [&] { ++clicks; }});
        row->node()->setParentNode(menu);
        UIShield::SetOn(true);
        Clock::step();
        tap(row->node());
        QCOMPARE(clicks, 0);
        // The shield is set through a static call and outlives this test's row, so it must be
        // lifted here. The second tap also shows that the blocked one wasn't merely delayed.
        UIShield::SetOn(false);
        tap(row->node());
        QCOMPARE(clicks, 1);
    }
};

QTEST_MAIN(tst_ViewerMenu)
#include "tst_ViewerMenu.moc"
