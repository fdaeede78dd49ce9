/*
 * Checks that a repair card keeps its texts whole and inside its bounds on several screens, with
 * normal and with large texts. A test sets the screen and the text size first, then builds a card
 * in a grid below the stage and lets the hand-driven clock make one step before it measures. The
 * tests work on the returned grid and reach the card and its parts by child names.
 */
#include "LargeTexts.h"
#include "capture/CaptureTypes.h"
#include "core/texts/Translator.h"
#include "repair/list/UIRepairCell.h"
#include "ui/widgets/pages/UIGridLayout.h"

class tst_RepairCell : public QObject {
    Q_OBJECT

    static QRectF place(const QQuickItem *item)
    {
        // The bounds are mapped to the root, so items with different parents can be compared
        // directly.
        return item->mapRectToItem(Stage::root(), item->boundingRect());
    }

    // Returns the grid that contains the card.
    static Node *showCard(const QString &status)
    {
        auto *grid = TessaroUI::UIBase::Load<UIGridLayout>();
        grid->node()->setParentNode(Stage::root());
        grid->FixSize();
        UIRepairCell *cell = UIRepairCell::Load();
        cell->node()->setParentNode(grid->node());
        cell->UpdateData(std::make_shared<RepairCell::Metadata>(
            RepairCell::Metadata{.Status = status,
                                 .Title = "地下停車場揚水泵浦運轉異音而且漏水",
                                 .Reporter = "林淑芬",
                                 .Date = QDateTime({2026, 12, 24}, {13, 46}),
                                 .Source = "*For client, private*",
                                 .SourceColor = "5bc0de"}));
        return grid->node();
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
        Translator::SetLang("en");
    }
    void cleanupTestCase() { Stage::close(); }

    // A cell has no size until its list is laid out.
    void cellWithoutASizeHasAFiniteWidth()
    {
        UIRepairCell *cell = UIRepairCell::Load();
        cell->node()->setParentNode(Stage::root());
        // A ratio computed from a zero size can be infinite or NaN, and isfinite rejects both.
        cell->node()->setSizeDelta({0, 0});
        Clock::step();
        QVERIFY(std::isfinite(cell->node()->child("Content")->width()));
        cell->node()->destroyNow();
    }

    void holdsItsTextsOnAnyScreen_data()
    {
        QTest::addColumn<QString>("screen");
        QTest::addColumn<bool>("large");
        // Five screens with two text sizes give ten rows.
        for (const char *screen :
             {"720x1280@320", "720x1440@270", "750x1334@326", "1125x2436@458", "1600x2560@276"}) {
            QTest::addRow("%s", screen) << screen << false;
            QTest::addRow("%s, large", screen) << screen << true;
        }
    }
    void holdsItsTextsOnAnyScreen()
    {
        QFETCH(const QString, screen);
        QFETCH(const bool, large);
        // Screen and text size come before showCard, so the card is built and laid out for them.
        Screen::describe(screen);
        setLargeTexts(large);
        Node *grid = showCard("申請驗收");
        Clock::step();

        const Node *cell = grid->children().first();
        const Node *content = cell->child("Content"), *well = content->child("Well");
        const Node *lines = content->child("Texts")->child("Lines");
        QVERIFY(place(cell).contains(place(lines)));
        for (const char *line : {"Date", "Source"}) {
            Label *label = Graphics::label(lines->child(line));
            label->settle();
            // The name of the line is the failure message, which tells which of the two labels was
            // cut.
            QVERIFY2(!label->truncated(), line);
        }
        const Node *state = well->child("Corner")->child("State"),
                   *words = state->child("Plate")->child("Text");
        QVERIFY(place(well).contains(place(state)));
        // One unit of tolerance absorbs rounding: in a width of 80, a text of 80.6 passes and one
        // of 81.5 fails.
        QVERIFY(Graphics::label(words)->contentWidth() <= words->width() + 1);
        // In a card 300 high, the well must be higher than 60. With a height of 100 it must also
        // be wider than 90.
        QVERIFY(place(well).height() > place(cell).height() / 5);
        QVERIFY(place(well).width() > place(well).height() * 0.9); // not a narrow strip
        grid->destroyNow();
    }

    void largeTextsAreNeverSmaller()
    {
        // The loop ends with "en", the language from initTestCase. An empty result from
        // smallerIfLarge is the passing one.
        for (const char *language : {"zhtw", "en"}) {
            Translator::SetLang(language);
            for (const char *status : {"新件", "處理中", "申請驗收", "驗收未通過"})
                QCOMPARE(smallerIfLarge([status] { return showCard(status); }), "");
        }
    }
};

QTEST_MAIN(tst_RepairCell)
#include "tst_RepairCell.moc"
