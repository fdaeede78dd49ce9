/*
 * Loads dialogs, pickers, rows and buttons on a 750x1334 screen with enlarged text and checks that
 * words stay whole, columns line up and nothing leaves its place. Screen, font and scales are set
 * once for the whole class, and each test gets a new column as the parent for its rows. The tests
 * load a widget, move the hand-driven clock so that it is laid out, and then measure it: place()
 * gives its rectangle on the stage, shown() its settled label with lines and letter size. Dialogs,
 * pickers and the loading panel hang on the stage and not on the column, so the tests close them
 * themselves.
 */
#include "Column.h"
#include "Finger.h"
#include "core/texts/Translator.h"
#include "platform/device/Keyboard.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"
#include "ui/pickers/UIPicker.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/bars/UISortByItem.h"
#include "ui/widgets/buttons/UIBottomButton.h"
#include "ui/widgets/fields/UIInputTextXL.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/rows/UITextTextIcon.h"
#include "ui/widgets/rows/UITextTextXL.h"
#include "ui/widgets/selectors/UISelector2.h"

#include <QtTest>
#include <set>

// Layouts on a small phone whose user has set larger texts.
class tst_LargeTexts : public QObject {
    Q_OBJECT

    Node *page = nullptr;

    // Gives the rectangle in the stage's coordinates, so nodes with different parents can be
    // compared.
    static QRectF place(const Node *node) { return node->mapRectToItem(Stage::root(), node->boundingRect()); }
    // Call it after a step, when the label has got its width: the lines and the letter size are
    // fitted to that width.
    static Label *shown(const Node *node)
    {
        Label *label = Graphics::label(node);
        label->settle(); // chooses the lines and the font size, which usually happens before painting
        return label;
    }

private slots:
    void initTestCase()
    {
        // The line counts and letter sizes expected below depend on the widths of this font's
        // letters.
        QGuiApplication::setFont(QFont("Noto Sans CJK TC")); // as in the app
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        Screen::describe("750x1334@326");
        // cleanup() resets just the orientation, so a test that changes the screen or a scale has
        // to set it back itself.
        IOSDevices::SetTextScale(IOSDevices::_120);
        IOSDevices::SetPPIScale(IOSDevices::_145);
    }

    void init() { page = openColumn(); }
    void cleanup()
    {
        page->destroyNow();
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
    }
    void cleanupTestCase() { Stage::close(); }

    void aQuestionLeavesTheProgressAndItsButtonsInReach()
    {
        UILoadingPanel::SetTextInfo("Signed in. The server is counting the records…");
        QStringList told;
        // 400 characters are more than the card can show beside the progress, so its text has to
        // scroll while the buttons stay on the screen.
        const Node *dialog =
            TessaroUI::UIDialog::Load("Download data", QString("long text ").repeated(40), {}, [&] {
                told << "ok";
            })->node();
        pass(0.3);
        const Node *card = dialog->child("Room")->child("Card"), *buttons = card->child("Buttons");
        QVERIFY(place(card).top() > place(Stage::root()->child("LoadingPanel")->child("Pipe")).bottom());
        QVERIFY(place(buttons).bottom() < Screen::size().height());
        const Node *texts = card->child("Texts"), *content = texts->children().first();
        QVERIFY(content->height() > texts->height());
        drag(middleOf(texts), {0, -2000}); // further than the end of the text
        // Gives the text time to come back from beyond its end. Its last line must then rest on
        // the lower edge of the visible part, within a pixel.
        pass(2);
        QVERIFY(std::abs(place(content).bottom() - place(texts).bottom()) < 1);
        tap(buttons->child("OK"));
        QCOMPARE(told, QStringList("ok"));
        // The panel belongs to the stage and would otherwise still be there in the next test.
        UILoadingPanel::KillSelf();
        pass(0.1);
    }

    void theReasonOfAFailureStaysOnTheScreen()
    {
        UILoadingPanel::SetTextInfo(
            "The portal refuses this device's company settings. Please tell the administrator");
        pass(0.1);
        const Node *status = Stage::root()->child("LoadingPanel")->child("Status");
        // The bottom edge in stage coordinates is also the distance to the top of the screen, so
        // it is the height that the text can use.
        const double height = shown(status)->contentHeight(), room = place(status).bottom();
        // The lower limit makes sure that the message really wraps into many lines. Without it, a
        // text cut to one line would pass as well.
        QVERIFY2(height > room / 2 && height <= room, qPrintable(QString::number(height)));
        UILoadingPanel::KillSelf();
        pass(0.1);
    }

    void aQuestionFitsOnTheTurnedScreen()
    {
        UILoadingPanel::SetTextInfo("Signed in. The server is counting the records…");
        const auto ask = [] {
            return TessaroUI::UIDialog::Load("Download data", QString("long text ").repeated(12))->node();
        };
        const auto texts = [](const Node *dialog) {
            return place(dialog->child("Room")->child("Card")->child("Texts"));
        };
        // One dialog is open while the screen turns and the other is loaded afterwards. Equal
        // rectangles show that turning an open dialog gives the same layout as opening it on the
        // turned screen.
        Node *before = ask();
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        IOSDevices::Redraw();
        pass(0.3);
        Node *after = ask();
        pass(0.3);
        QCOMPARE(texts(before), texts(after));
        const Node *content = after->child("Room")->child("Card")->child("Texts")->children().first();
        // Content no higher than its viewport needs no scrolling. The one pixel allows for
        // rounding.
        QVERIFY(content->height() <= texts(after).height() + 1); // no line is cut
        before->destroyNow();
        after->destroyNow();
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
        UILoadingPanel::KillSelf();
        pass(0.1);
    }

    void aQuestionIsSeenWhole()
    {
        // 240 characters have to fit without scrolling when no progress is shown above the card.
        const Node *texts = TessaroUI::UIDialog::Load("Download data", QString("long text ").repeated(24))
                                ->node()
                                ->child("Room")
                                ->child("Card")
                                ->child("Texts");
        pass(0.3);
        QVERIFY(texts->children().first()->height() <= texts->height() + 1);
        // The test keeps just a pointer to the inner texts, so it finds the dialog by its name to
        // remove it.
        Stage::root()->child("Dialog")->destroyNow();
    }

    void aQuestionStaysAboveTheKeyboard()
    {
        constexpr int keyboard = 500;
        Node *dialog = TessaroUI::UIDialog::Load("Leave", QString("long text ").repeated(12))->node();
        // Each call lets 0.3 seconds pass before it measures, so the card has reached its place
        // after a change of the keyboard.
        const auto card = [dialog] {
            pass(0.3);
            return place(dialog->child("Room")->child("Card"));
        };
        const QRectF before = card();
        Keyboard::setHeight(keyboard);
        // With 500 of 1334 pixels covered, the card has to end above 834.
        QVERIFY(card().bottom() < Screen::size().height() - keyboard);
        Keyboard::setHeight(0);
        // Compares the whole rectangle, so the card must return to its old size and not just to
        // its old position.
        QCOMPARE(card(), before); // also as high, because the letters are large again
        dialog->destroyNow();
    }

    void aQuestionEndsTyping()
    {
        const auto *row = UIInputTextXL::Load({.Label = "Title", .Height = 30});
        row->node()->setParentNode(page);
        Clock::step();
        row->AInputTXT()->focus();
        QVERIFY(row->AInputTXT()->focused());
        Node *dialog = TessaroUI::UIDialog::Load("Leave", "The text will be lost.")->node();
        // There is no step between Load() and this check, so the field must lose the focus during
        // Load() itself.
        QVERIFY(!row->AInputTXT()->focused());
        dialog->destroyNow();
    }

    // The size of a phone's screen is only known after the app has opened its window.
    void aQuestionFollowsTheDensityOfTheScreen()
    {
        const auto buttons = [](const Node *dialog) {
            return place(dialog->child("Room")->child("Card")->child("Buttons"));
        };
        const auto ask = [] { return TessaroUI::UIDialog::Load("Leave", "The text will be lost.")->node(); };
        Screen::describe("1125x2436@458");
        IOSDevices::Redraw();
        // Loaded at the first density and still open when the screen changes, so Redraw() has to
        // bring it to the same layout as a dialog loaded afterwards.
        Node *before = ask();
        // This is also the screen from initTestCase(), so the following tests find it unchanged.
        Screen::describe("750x1334@326");
        IOSDevices::Redraw();
        Node *after = ask();
        pass(0.3);
        QCOMPARE(buttons(before), buttons(after));
        before->destroyNow();
        after->destroyNow();
    }

    void theChosenEntryIsShownWhole()
    {
        UIPicker::Open({"電氣設備/低壓配電暨緊急發電機自動切換設備"});
        pass(0.5);
        const Node *box = Stage::root()->child("Picker")->child("Container")->child("Box");
        for (const Node *row : box->child("Wheel")->child("Content")->children()) {
            // Inactive rows of the wheel are not shown, so their texts don't count.
            if (row->active())
                QVERIFY(!shown(row)->truncated());
        }
        // Closes the picker as a user would. It hangs on the stage, so cleanup() wouldn't remove
        // it.
        tap(box->child("Buttons")->child("Cancel"));
        pass(0.4);
    }

    void labelsStandAboveTheirFields()
    {
        const auto *row = UIInputTextXL::Load({.Label = "修繕標題", .Height = 30});
        row->node()->setParentNode(page);
        Clock::step();
        const QRectF label = place(row->node()->child("Label")), field = place(row->AInputTXT()->node());
        QVERIFY(field.top() >= label.bottom());
        // More than 80 % of the width shows that the label takes no column beside the field.
        QVERIFY(field.width() > page->width() * 0.8);
    }

    void wordsOfALabelStayWhole()
    {
        const auto *row = UITextTextXL::Load({.Left = "Additional specifications", .Right = "2 kW"});
        row->node()->setParentNode(page);
        Clock::step();
        // Two words on two lines: the break is at the space. A third line would mean that a word
        // was split.
        QCOMPARE(shown(row->node()->child("TextLeft"))->lineCount(), 2);
    }

    void labelsOfAPageAreOneColumn()
    {
        auto *list = TessaroUI::UIPage::Load();
        list->node()->setParentNode(Stage::root());
        const auto lettersAndValues = [&](const QStringList &labels) {
            list->Clear();
            // Collects letter size and left edge of the value for each row. Equal pairs fall
            // together, so a size of 1 means that the rows agree in both.
            std::set<std::pair<int, double>> found;
            QList<Node *> rows;
            for (const QString &label : labels) {
                rows << UITextTextXL::Load({.Left = label, .Right = "揚水泵浦"})->node();
                list->AddChild(rows.last());
            }
            // One step after the rows are all in the list, because the width of the column depends
            // on its longest label.
            Clock::step();
            for (const Node *row : std::as_const(rows)) {
                const int letters = shown(row->child("TextLeft"))->font().pixelSize();
                found.emplace(letters, row->child("TextRight")->x());
            }
            return found;
        };
        const auto usual = lettersAndValues({"類別", "編號"});
        const auto wider = lettersAndValues({"類別", "Equipment name"});
        // A single long word has no space to break at. So the letters of both labels get smaller
        // and the values move to the right, while "Equipment name" leaves the letters as they
        // were.
        const auto smaller = lettersAndValues({"類別", "Responsibilities"});
        QCOMPARE(usual.size(), 1u);
        QCOMPARE(wider.size(), 1u);
        QCOMPARE(smaller.size(), 1u);
        QCOMPARE(wider.begin()->first, usual.begin()->first);
        QVERIFY(smaller.begin()->first < usual.begin()->first);
        QVERIFY(smaller.begin()->second > usual.begin()->second);

        list->Clear();
        Node *row = UITextTextXL::Load({.Left = "類別", .Right = "揚水泵浦"})->node();
        list->AddChild(row);
        // Added after the row, so the column would be worked out again if this label counted for
        // it.
        list->AddChild(UIInputTextXL::Load({.Label = "Additional specifications", .Height = 30})->node());
        Clock::step();
        // The long label stands above its field, and doesn't move the values of the other rows.
        QCOMPARE(row->child("TextRight")->x(), usual.begin()->second);
        list->node()->destroyNow();
    }

    void aWordShrinksTheOtherValuesByAQuarterAtMost()
    {
        // Returns the letter size of the first row's value, not of the word itself, so it shows
        // what a neighbour does to the rest of the column. Both rows are removed again, or they
        // would influence the next measurement.
        const auto lettersBeside = [this](const QString &word) {
            Node *row = UITextTextXL::Load({.Left = "型號", .Right = "茄苳"})->node(),
                 *other = UITextTextXL::Load({.Left = "資訊", .Right = word})->node();
            row->setParentNode(page);
            other->setParentNode(page);
            Clock::step();
            const int letters = shown(row->child("TextRight"))->font().pixelSize();
            row->destroyNow();
            other->destroyNow();
            return letters;
        };
        // The size to compare with: the neighbour's value is as short as the row's own.
        const int whole = lettersBeside("茄苳");
        QVERIFY(lettersBeside("0932-118-506-22-08") < whole);
        // Tries the lengths 5 to 39, cut from a text of 45 characters, to meet the point where
        // shrinking gives way to breaking. The limit is rounded down: from 30 pixels, 22 are still
        // allowed.
        for (int length = 5; length < 40; ++length)
            QVERIFY(lettersBeside(QString("0x00FF31_").repeated(5).first(length)) >= whole * 3 / 4);
        QCOMPARE(lettersBeside("ERROR_CODE_0x00FF31_OVERLOAD"), whole); // it is broken
    }

    void aValueNeverMakesItsLabelSmaller()
    {
        // Returns the letter sizes of label and value as a pair. The row is destroyed before the
        // next call, so the labels are measured without neighbours.
        const auto letters = [this](const QString &label, const QString &value) {
            const auto *row = UITextTextXL::Load({.Left = label, .Right = value});
            row->node()->setParentNode(page);
            Clock::step();
            const auto pixels = [row](const char *text) {
                return shown(row->node()->child(text))->font().pixelSize();
            };
            const std::pair found(pixels("TextLeft"), pixels("TextRight"));
            row->node()->destroyNow();
            return found;
        };
        for (const char *label : {"補充規格資訊", "Specification", "Responsibilities"}) {
            // The value "1" needs hardly any room, so this gives the sizes without pressure from
            // the value.
            const auto [whole, alike] = letters(label, "1");
            for (const char *word : {"0932-118-506", "ERROR_CODE_0x00FF31_OVERLOAD"}) {
                const auto [beside, value] = letters(label, word);
                // When the two compete for the width, the value gives way: the label keeps its
                // size, and the value may lose a quarter at most.
                QCOMPARE(beside, whole);
                QVERIFY(value >= alike * 3 / 4);
            }
        }
    }

    void daysStayWhole()
    {
        // Counts the lines of one of the two texts, named by its node. Earlier rows stay in the
        // column until cleanup().
        const auto lines = [this](const UITextTextXL::Arguments &arguments, const char *text) {
            const auto *row = UITextTextXL::Load(arguments);
            row->node()->setParentNode(page);
            Clock::step();
            return shown(row->node()->child(text))->lineCount();
        };
        const auto right = TextAnchor::MiddleRight;
        // Two lines mean that the break is at the space: the day on one, the time on the other.
        QCOMPARE(lines({.Left = "2026-12-12 09:30:00", .Right = "機房日巡 正常", .AlignmentRight = right},
                       "TextLeft"),
                 2);
        QCOMPARE(lines({.Left = "盤點正常",
                        .Right = "2026/12/03 週四 上午",
                        .AlignmentRight = right,
                        .Icon = VYAB::Icon("New_ArrowR")},
                       "TextRight"),
                 2);
        QCOMPARE(lines({.Left = "盤點時間", .Right = "2026-12-24", .ShowDropdown = true}, "TextRight"), 1);
        QCOMPARE(lines({.Left = "電話", .Right = "02-2917-6680"}, "TextRight"), 1);
        // The zero width space is an invisible place to break, so the month and the bracket get a
        // line each.
        QCOMPARE(lines({.Left = "Month", .Right = "2026/12\u200b(Quarterly)"}, "TextRight"), 2);
    }

    void dayAndHoursStandSideBySide()
    {
        const auto *row =
            UITextTextIcon::Load({.Left = "<color=#56656F>Work date</color>\n2026-07-31",
                                  .Right = {.Text = "<color=#56656F>Hours</color>\n09:00-12:00"},
                                  .Icon0 = VYAB::Icon("New_Edit"),
                                  .SupportRichTextL = true});
        row->node()->setParentNode(page);
        Clock::step();
        // The right text is found by its order: the left text comes first, the right one second.
        const Node *day = row->node()->child("TextLeft"),
                   *hours = row->node()->componentsBelow<Dinosaur>()[1]->node();
        QCOMPARE(shown(day)->lineCount(), 2);
        QCOMPARE(shown(hours)->lineCount(), 2);
        // The hours begin above the end of the day, so they stand beside it and not below it.
        QVERIFY(place(hours).top() < place(day).bottom());
    }

    void aLongTitleHasItsRowForItself()
    {
        const auto load = [this](const QString &title) {
            auto *row = UITextTextIcon::Load(
                {.Left = title, .Right = {.Text = "顯示QR"}, .Icon0 = VYAB::Icon("qr-code")});
            row->node()->setParentNode(page);
            Clock::step();
            return row->node();
        };
        // Index 0 is the title, 1 the text on the right.
        const auto textOf = [](const Node *row, int text) {
            return row->componentsBelow<Dinosaur>()[text]->node();
        };
        const Node *high = load("12F 緊急出口標示燈與避難方向指示燈斷電後不亮 - 陳志豪"),
                   *low = load("電梯 - 陳志豪");
        const QRectF title = place(textOf(high, 0)), button = place(textOf(high, 1));
        // The long title gets more than 70 % of the width and the right text moves below it. The
        // icon has to move along, so that its centre stays level with that text.
        QVERIFY(title.width() > page->width() * 0.7);
        QVERIFY(button.top() >= title.bottom());
        QVERIFY(std::abs(place(high->child("Button0")->children().first()).center().y() -
                         button.center().y()) < 2);
        // A short title keeps the usual form: the right text beside it, in the middle of the row's
        // height.
        QVERIFY(place(textOf(low, 1)).left() >= place(textOf(low, 0)).right());
        QVERIFY(std::abs(place(textOf(low, 1)).center().y() - place(low).center().y()) < 2);
    }

    void aLongWordStaysInItsRow()
    {
        const QString word = "E0x00FF31_COMPRESSOR_OVERLOAD_RESTART_FAILED";
        // Tries the same word as title and as value, since either side could push the other out of
        // the row.
        for (const auto &[title, value] :
             {std::pair(word, QString("顯示QR")), std::pair(QString("Name"), word)}) {
            const auto *row = UITextTextIcon::Load(
                {.Left = title, .Right = {.Text = value}, .Icon0 = VYAB::Icon("qr-code")});
            row->node()->setParentNode(page);
            Clock::step();
            for (const Dinosaur *text : row->node()->componentsBelow<Dinosaur>()) {
                // A hidden text may keep a rectangle outside the row, so just the visible ones are
                // checked.
                if (text->node()->activeInHierarchy())
                    QVERIFY(place(row->node()).contains(place(text->node())));
            }
        }
    }

    void aWordBesideItsValueStaysWhole()
    {
        const auto icon = VYAB::Icon("New_Edit");
        // Two icons narrow the room for the texts, yet a single word on one line can't have been
        // split.
        const auto *row = UITextTextIcon::Load(
            {.Left = "Acceptance", .Right = {.Text = "No data"}, .Icon0 = icon, .Icon = icon});
        row->node()->setParentNode(page);
        Clock::step();
        QCOMPARE(shown(row->node()->child("TextLeft"))->lineCount(), 1);
    }

    void marksStandBelowTheValue()
    {
        const auto *row = UITextTextXL::Load({.Left = "Equipment name", .Right = "揚水泵浦", .QR = true});
        row->node()->setParentNode(page);
        Clock::step();
        const Node *marked = row->node()->child("Marked");
        // The marks share a node with the value, so they can stand below it without taking width
        // from it.
        QVERIFY(place(marked->child("Marks")).top() >= place(marked->child("TextRight")).bottom());
    }

    void tagsOfARowHaveOneSize()
    {
        auto *row = UISelector2::Load();
        row->node()->setParentNode(page);
        row->UpdateData(std::make_shared<UISelector2::Metadata>(UISelector2::Metadata{
            .Text0 = {.Text = "消防栓箱 3F 西梯間"},
            .QuickViews = {{"異常:1", "red"}, {"正常:4", "green"}, {"已修繕或處分:1", "blue"}},
            .OnClick_DetailBTN = [] {},
            .OnClick_Self = [](UISelector2 *) {}}));
        Clock::step();
        std::set<int> sizes;
        for (const Node *tag : row->node()->child("QuickViews")->children()) {
            const Label *text = shown(tag->children().first());
            QVERIFY(!text->truncated());
            sizes.insert(text->fontInfo().property("pixelSize").toInt());
        }
        QCOMPARE(int(sizes.size()), 1);
        const Node *title = row->node()->child("Upper")->child("Texts")->child("Title")->child("Text");
        QVERIFY(!shown(title)->truncated());
    }

    void theFloatingButtonUsesItsSecondLine()
    {
        // Returns the number of lines and whether the text was cut, because a text limited to two
        // lines could have the right count and still lose its end.
        const auto linesOf = [this](const QString &text) {
            const auto *button =
                UIBottomButton::Load({.Sprite = VYAB::Icon("New_AddFacility"), .Text = text});
            button->node()->setParentNode(page);
            Clock::step();
            const Label *label = shown(button->node()->child("Text"));
            return std::pair(label->lineCount(), label->truncated());
        };
        QCOMPARE(linesOf("新提報"), std::pair(1, false));
        QCOMPARE(linesOf("New report"), std::pair(2, false));
        // The longer text is tried at the normal scale. The scale is set before the button is
        // loaded and put back afterwards, because cleanup() doesn't do it.
        IOSDevices::SetPPIScale(IOSDevices::_100);
        QCOMPARE(linesOf("2nd half (2026)"), std::pair(2, false));
        IOSDevices::SetPPIScale(IOSDevices::_145);
    }

    void theSortKeysOfTheAppAreWhole()
    {
        for (const char *language : {"zhtw", "en"}) {
            Translator::SetLang(language);
            // Each string is the set of keys of one bar, separated by spaces. Their number
            // matters, as the keys of a bar share its width.
            for (const QString keys : {"提報主題 來源 提報人員x 提報時間x", "設備名稱 系統類別"}) {
                auto *bar = UISortBy::Load();
                bar->node()->setParentNode(page);
                for (const QString &key : keys.split(' '))
                    UISortByItem::Load({.Text = Translator::Translate("[[" + key + "]]"), .Parent = bar});
                for (auto *key : bar->node()->componentsBelow<UISortByItem>()) {
                    // Checked in the chosen state, one key after the other. The step lets the bar
                    // lay itself out again before the text is measured.
                    key->SetIsOn(true);
                    Clock::step();
                    const Label *text = shown(key->node()->child("Text"));
                    QVERIFY2(!text->truncated(), qPrintable(text->text()));
                }
            }
        }
        // The language is global and would otherwise stay English after this test.
        Translator::SetLang("zhtw");
    }
};

QTEST_MAIN(tst_LargeTexts)
#include "tst_LargeTexts.moc"
