#include "capture/CaptureTypes.h"
#include "facilities/list/UIFacilityCell.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "ui/scaling/IOSDevices.h"

#include <QtTest>
#include <set>

class tst_FacilityCell : public QObject {
    Q_OBJECT

private slots:
    void itsPhotoAndValuesAreWhole()
    {
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
        Screen::describe("720x1280@320");
        IOSDevices::SetTextScale(IOSDevices::_120);
        IOSDevices::SetPPIScale(IOSDevices::_145);
        UIFacilityCell *cell = UIFacilityCell::Load();
        cell->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {}, {0, cell->node()->height()});
        cell->node()->setParentNode(Stage::root());
        cell->UpdateData(std::make_shared<FacilityCell::Metadata>(
            FacilityCell::Metadata{.Text0 = {"Class", "機電設備/給排水"},
                                   .Text1 = {"Specs", "5 HP，揚程 60 m"},
                                   .Text2 = {"Location", "A棟/B2/機房/西梯"},
                                   .Text3 = {"Position", "中央"}}));
        Clock::step();
        const Node *photo = cell->node()->child("Body")->child("Avatar");
        QVERIFY(photo->width() > photo->height() * 0.9); // not a narrow strip
        std::set<int> sizes;
        for (const Node *row : cell->node()->child("Body")->child("Lines")->children()) {
            const Node *value = row->child("Value");
            if (!value)
                continue; // separator lines have no value
            Label *text = Graphics::label(value);
            text->settle();
            QVERIFY2(!text->truncated(), qPrintable(text->text()));
            sizes.insert(text->font().pixelSize());
        }
        QCOMPARE(sizes.size(), 1u);
        cell->node()->destroyNow();
        Stage::close();
    }
};

QTEST_MAIN(tst_FacilityCell)
#include "tst_FacilityCell.moc"
