/*
 * Types into the rows of a form and checks what they tell, how they are laid out and where the
 * cursor goes. Each test adds rows to a fresh page on the shared stage. Taps, swipes and typed
 * text go in through the helpers for the finger, while the clock is stepped by hand so that
 * layouts and animations move on at known points. Keyboard height, text scale and the bar above
 * the keyboard outlive a page, so they are put back or removed separately.
 */
#include "Finger.h"
#include "platform/device/Keyboard.h"
#include "platform/graphics/Label.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "ui/UiTypes.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/search/UISearchBox.h"
#include "ui/widgets/fields/TouchScreenKeyboardHelper.h"
#include "ui/widgets/fields/UIInputTextLRXL.h"
#include "ui/widgets/fields/UIInputTextXL.h"
#include "ui/widgets/fields/UITextRangeInput.h"
#include "ui/widgets/pages/TessaroUIPage.h"

#include <QFontMetricsF>
#include <QtTest>
#include <private/qquicktextinput_p.h>

using TessaroUI::UIPage;

class tst_Fields : public QObject {
    Q_OBJECT

    UIPage *page = nullptr;
    QStringList told;
    // The reason for the end is dropped. The prefix "end " tells the final text apart from the
    // changes, which are listed as they are.
    const FieldRow::EndEdit ended = [this](const QString &text, InputField::EndReason) {
        told << "end " + text;
    };
    const FieldRow::ValueChanged changed = [this](const QString &text) { told << text; };

    // The step after adding a row lets the layout run, so positions and sizes can be read from the
    // returned row at once.
    template<class Row> Row *add(Row *row)
    {
        page->AddChild(row);
        Clock::step();
        return row;
    }
    // Gives the lower edge in the coordinates of the stage, with y growing downwards, so nodes of
    // different parents can be compared.
    static double bottomOf(const Node *node)
    {
        return node->mapRectToItem(Stage::root(), node->boundingRect()).bottom();
    }

private slots:
    void initTestCase()
    {
        // The font is set before anything is loaded, since widths, wraps and shortened texts are
        // all measured with it.
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        told.clear();
        page = UIPage::Load();
        page->node()->setParentNode(Stage::root());
    }

    void cleanup()
    {
        // The keyboard's height isn't part of the page, so it has to be reset for the next test.
        Keyboard::setHeight(0);
        page->node()->destroyNow();
        Clock::step();
    }

    void cleanupTestCase() { Stage::close(); }

    void wholeRowEditsTheText()
    {
        auto *title = add(UIInputTextXL::Load({.Label = "修繕標題",
                                               .Input = "泵浦",
                                               .Height = 30,
                                               .OnEndEdit = ended,
                                               .OnValueChanged = changed}));
        auto *other = add(UIInputTextLRXL::Load({.Label = "第", .Right = "屆", .OnEndEdit = ended}));
        // A tap on the label is enough to start typing, and the text is added behind "泵浦". The tap
        // on the other row then ends this edit, so "end" comes last.
        tap(title->node()->child("Label"));
        Hand::type("異", false);
        Hand::type("音", true);
        tap(other->node()->child("TXT"));
        QCOMPARE(told, QStringList({"泵浦異", "泵浦異音", "end 泵浦異音"}));
        QCOMPARE(title->InputText(), "泵浦異音");
        Hand::type("12", false);
        // This row only tells the end of an edit, so the digits are in the field but not in the
        // list.
        QCOMPARE(other->InputText(), "12");
        QVERIFY(!title->AInputTXT()->focused());
    }

    void firstLinesStandSideBySide()
    {
        // The page's table layout limits the label column to at most half of the row, so this label wraps.
        auto *row = add(UIInputTextXL::Load({.Label = "Actual quantity of the delivery", .Height = 30}));
        const Node *label = row->node()->child("Label"), *field = row->AInputTXT()->node();
        const Label *text = Graphics::label(label);
        // If the label didn't wrap, the comparison of the first lines below would prove nothing.
        QVERIFY(text->lineCount() > 1);
        // The height of one line gives the middle of the first: with two lines of 50 pixels
        // together, a padding of 10 and y at 0, it is 10 + 25 / 2 = 22.5. The middle of the field
        // may differ from it by one pixel.
        const double line = text->contentHeight() / text->lineCount();
        const double middle = label->y() + text->topPadding() + line / 2;
        QVERIFY(std::abs(middle - field->y() - field->height() / 2) <= 1);
        // The row has to grow with the wrapped label and keep the padding above and below it.
        QVERIFY(row->node()->height() >= label->y() + text->contentHeight() + 2 * text->topPadding());
    }

    void fieldWithAHeightTakesOneLine()
    {
        const auto pixels = [](float points) { return double(Extensions::ToPixel(points)); };
        const auto *line = add(UIInputTextXL::Load({.Label = "聯絡人", .Height = 30}));
        const auto *lines = add(UIInputTextXL::Load({.Label = "提報說明"}));
        // A field of 30 points stands in a row of 44. The row's height is rounded to whole pixels,
        // the field's isn't.
        QCOMPARE(line->node()->height(), std::round(pixels(44)));
        QCOMPARE(line->AInputTXT()->node()->height(), pixels(30));
        // The height of the empty row is kept, to see whether the row without a fixed height grows
        // with its text.
        const double least = lines->node()->height();
        for (const auto *row : {line, lines}) {
            row->AInputTXT()->focus();
            Hand::type("1\n2\n3\n4", false);
            Clock::step();
        }
        QCOMPARE(line->InputText(), "1"); // the return key has ended the input after the first line
        QCOMPARE(lines->InputText(), "1\n2\n3\n4");
        QVERIFY(lines->node()->height() > least);
    }

    void emailIsCheckedAfterEachEdit()
    {
        const auto checked = [this](const QString &text, bool valid) {
            told << text << (valid ? "valid" : "not");
        };
        // The field asks for whole numbers, but letters get through below, so the email check
        // takes precedence over the content type.
        auto *row = add(UIInputTextXL::Load({.Label = "電子信箱",
                                             .Height = 30,
                                             .EmailCheck = true,
                                             .OnEmailCheck = checked,
                                             .contentType = InputField::IntegerNumber}));
        for (const QString text : {"", "Ann@x", ".Tw"}) {
            row->AInputTXT()->focus();
            Hand::type(text, false);
            row->AInputTXT()->endEdit();
        }
        QCOMPARE(told, QStringList({"", "not", "Ann@x", "not", "ann@x.tw", "valid"}));
    }

    void tapOnARangeRowDoesntStartTyping()
    {
        auto *row = add(UITextRangeInput::Load({.Left = "壓力",
                                                .RightV1 = "3 <",
                                                .RightV2 = "< 6",
                                                .OnClick = [this](auto *) { told << "row"; },
                                                .ShowDropdown = true,
                                                .OnValueChanged = changed}));
        // The text on the left belongs to the row: it calls OnClick and leaves the field alone. A
        // tap on the field starts typing and doesn't call OnClick.
        tap(row->node()->child("Body")->child("TextLeft"));
        QVERIFY(!row->AInputTXT()->focused());
        tap(row->AInputTXT()->node());
        Hand::type("4.5", false);
        QCOMPARE(told, QStringList({"row", "4.5"}));
        QCOMPARE(row->RightTXTV2(), "< 6");
    }

    void typingTakesNoRoomFromTheLabel()
    {
        const QList<Node *> rows{
            add(UITextRangeInput::Load({.Left = "壓力", .RightV1 = "3 <", .RightV2 = "< 6"}))->node(),
            add(UIInputTextLRXL::Load({.Label = "依第", .Right = "屆"}))->node(),
            add(UIInputTextXL::Load({.Label = "聯絡人", .Height = 30}))->node()};
        for (const Node *row : rows) {
            auto *input = row->componentBelow<InputField>();
            const Node *field = input->node();
            // Both the left edge and the width are compared, as a field could move without
            // changing its size.
            const auto span = [&] { return std::pair(field->mapToItem(row, QPointF()).x(), field->width()); };
            const auto before = span();
            input->focus();
            // The texts add up, and the last one is longer than the field. The first letter is the
            // critical step too, as the field is no longer empty from then on.
            for (const QString text : {"1", "2", "，一段比欄位更長的文字，例如從別處貼上的說明和備註"}) {
                Hand::type(text, false);
                Clock::step();
                QCOMPARE(span(), before);
            }
        }
    }

    // A line that is too long for its field ends with "…" until it is edited.
    void aLongLineIsEditedWhereItIsTapped()
    {
        const QString text = "地下二樓停車場天花板漏水，請派員檢查並回報處理進度與預計完工的時間，謝謝您";
        const QList<Node *> rows{add(UIInputTextXL::Load({.Label = "修繕標題", .Height = 30}))->node(),
                                 add(UIInputTextLRXL::Load({.Label = "依第", .Right = "屆"}))->node(),
                                 add(UISearchBox::Load({}))->node()};
        for (const Node *row : rows) {
            auto *field = row->componentBelow<InputField>();
            auto *line = qobject_cast<QQuickTextInput *>(field->element());
            // The parent of the text line is the area in which it is visible. The last check below
            // needs it, since the line can be scrolled inside it.
            const QQuickItem *shown = line->parentItem();
            // The edit is ended first, so the tap meets the shortened line. It lands 3 pixels to
            // the right of the position before the given letter, which is still the nearest place
            // for the cursor. The tapped x is returned in the line's own coordinates.
            const auto tapBehind = [&](int letter) {
                field->endEdit();
                const QPointF place = line->positionToRectangle(letter).center() + QPointF(3, 0);
                tap(line->mapToItem(Stage::root(), place));
                return place.x();
            };
            field->setText(text);
            Clock::step();
            // Shortens the text in the same way as the field does, to learn how many letters are
            // visible. The last character is "…", so it isn't counted.
            const QString shortened =
                QFontMetricsF(line->font()).elidedText(text, Qt::ElideRight, line->width());
            const int letters = int(shortened.size()) - 1;
            for (const int letter : {0, 3, letters - 1}) {
                const double place = tapBehind(letter);
                QCOMPARE(line->cursorPosition(), letter);
                // The tap was 3 pixels beside the cursor's place, so a limit of 5 leaves 2 for
                // rounding. If the line scrolled when the edit began, the cursor would be further
                // away.
                QVERIFY2(std::abs(line->cursorRectangle().x() - place) < 5,
                         "The text must stay in its place");
            }
            tapBehind(letters); // on "…"
            // Behind "…" lies the hidden rest of the text, so a tap there puts the cursor at the
            // very end. The line has to scroll to keep it visible, which the next check confirms.
            QCOMPARE(line->cursorPosition(), text.size());
            const auto *cursor = line->childItems().first();
            QVERIFY(shown->boundingRect().contains(cursor->mapRectToItem(shown, cursor->boundingRect())));
        }
    }

    void aSwipeOverTheLabelLeavesTheCursor()
    {
        const Node *row = add(UIInputTextXL::Load({.Label = "聯絡人", .Height = 30}))->node();
        auto *field = row->componentBelow<InputField>();
        field->setText("王");
        Clock::step();
        field->focus();
        // The swipe starts 10 pixels from the left edge of the row, on the label, and goes 60 to
        // the right.
        const QPointF label = row->mapToItem(Stage::root(), QPointF(10, row->height() / 2));
        drag(label, {60, 0});
        Hand::type("小姐", false);
        // The field has kept both its focus and its cursor, since the new letters follow the old
        // one.
        QCOMPARE(field->text(), "王小姐");
    }

    void largeTextsPutAQuestionAboveItsAnswer()
    {
        const auto isAbove = [this] {
            const auto *row = add(UITextRangeInput::Load({.Left = "高壓側電流，三相平均值 (A)"}));
            // The answer's y is 0 while it stands beside the question and greater once it has
            // moved below it.
            return row->node()->child("Body")->child("Answer")->y() > 0;
        };
        QVERIFY(!isAbove());
        IOSDevices::SetPPIScale(IOSDevices::_145);
        QVERIFY(isAbove());
        // The scale applies to the whole program, so it is put back for the tests that follow.
        IOSDevices::SetPPIScale(IOSDevices::_100);
    }

    void barStandsOnTheKeyboard()
    {
        Templates::provide("scenes/Trial",
                           "import Caretaker\nimport '../_tessaroui'\nNode { KeyboardBar {} }");
        Scenes::loadAdditively("Trial");
        Clock::step();
        // The scene is loaded twice on purpose: a single bar must remain among the roots.
        Scenes::loadAdditively("Trial");
        Clock::step();
        Node *bar = TouchScreenKeyboardHelper::Instance->node();
        QCOMPARE(std::ranges::count(Scenes::roots(), bar->objectName(), &Node::objectName), 1);
        QCOMPARE(bar->component<CanvasGroup>()->alpha(), 0.0);

        UIInputTextXL *last = nullptr;
        // Forty rows make the page longer than the screen. Scrolled to its end, the last row
        // stands where the keyboard will appear.
        for (int i = 0; i < 40; ++i)
            last = add(UIInputTextXL::Load({.Label = "備註", .OnEndEdit = ended}));
        page->SR()->setOffset(page->SR()->furthest());
        tap(last->node());
        Keyboard::setHeight(900);
        pass(0.5);
        const Node *box = bar->child("Box");
        QCOMPARE(bar->component<CanvasGroup>()->alpha(), 1.0);
        // The bar stands directly on the keyboard: its lower edge is at 2436 - 900 = 1536. The
        // field being edited has to end above the bar.
        QVERIFY(qAbs(bottomOf(box) - (2436 - 900)) < 1);
        const auto field = [&] { return bottomOf(last->AInputTXT()->node()); };
        QVERIFY(field() <= bottomOf(box) - box->height());
        // On a low screen, the bar takes the place of the header.
        constexpr int high = 1700, header = 48 * 3;
        Keyboard::setHeight(high);
        pass(0.5);
        // If bottom() of the safe area is 2436, the bar ends at 144, the height of the header. It
        // no longer stands on the keyboard then.
        QVERIFY(qAbs(bottomOf(box) - (2436 - IOSDevices::SafeArea().bottom() + header)) < 1);
        // The keyboard leaves 2436 - 1700 = 736 pixels free. The field has to end within the
        // lowest 144 of them, so between 592 and 736.
        QVERIFY(field() <= 2436 - high && field() > 2436 - high - header);
        Hand::type("好", true);
        tap(TouchScreenKeyboardHelper::Instance->DoneBTN);
        QCOMPARE(told, QStringList({"end 好"}));
        // The bar came with the scene and isn't a child of the page, so cleanup() wouldn't remove
        // it.
        bar->destroyNow();
    }
};

QTEST_MAIN(tst_Fields)
#include "tst_Fields.moc"
