/*
 * Checks that a facility card stays readable when large texts are set. The tests build their cards
 * with showCard(), on a stage whose clock is moved by hand, and then measure the photo and the
 * labels.
 */
#include "LargeTexts.h"
#include "capture/CaptureTypes.h"
#include "facilities/list/UIFacilityCell.h"

#include <set>

class tst_FacilityCell : public QObject {
    Q_OBJECT

    static Node *showCard(const QString &title = {})
    {
        UIFacilityCell *cell = UIFacilityCell::Load();
        cell->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {}, {0, cell->node()->height()});
        cell->node()->setParentNode(Stage::root());
        cell->UpdateData(std::make_shared<FacilityCell::Metadata>(
            FacilityCell::Metadata{.Title = {true, true, title},
                                   .Text0 = {"Class", "機電設備/給排水"},
                                   .Text1 = {"Specs", "5 HP，揚程 60 m"},
                                   .Text2 = {"Location", "A棟/B2/機房/西梯"},
                                   .Text3 = {"Position", "中央"}}));
        return cell->node();
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    void itsPhotoAndValuesAreWhole()
    {
        // Screen and text size are set before the card is loaded, so that it is laid out for them.
        Screen::describe("720x1280@320");
        setLargeTexts(true);
        Node *cell = showCard();
        Clock::step();
        const Node *photo = cell->child("Body")->child("Avatar");
        QVERIFY(photo->width() > photo->height() * 0.9); // not a narrow strip
        std::set<int> sizes;
        for (const Node *row : cell->child("Body")->child("Lines")->children()) {
            const Node *value = row->child("Value");
            if (!value)
                continue; // separator lines have no value
            // The label has to settle before its font size and truncation are read.
            Label *text = Graphics::label(value);
            text->settle();
            QVERIFY2(!text->truncated(), qPrintable(text->text()));
            sizes.insert(text->font().pixelSize());
        }
        // The set keeps one entry for each size, so a single entry means that no value was shrunk
        // more than the others.
        QCOMPARE(sizes.size(), 1u);
        cell->destroyNow();
    }

    void largeTextsAreNeverSmaller()
    {
        // Tries a short title and a long one; an empty result means that no text got smaller.
        for (const char *title : {"3021", "臺北市大安區建國南路二段 18 號 A棟 7 樓之 3"})
            QCOMPARE(smallerIfLarge([title] { return showCard(title); }), "");
    }
};

QTEST_MAIN(tst_FacilityCell)
#include "tst_FacilityCell.moc"
