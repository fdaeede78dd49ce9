/*
 * Checks how the toolbox bar follows the turns of the screen, and how a changed aspect ratio is
 * reported. The tests of the bar load its template, add tabs, set an orientation, redraw and step
 * one frame before they measure anything. The last test works without the bar: it resizes a canvas
 * and counts how often the receiver on it is told. The screen measures 1125 by 2436 pixels in
 * portrait.
 */
#include "shell/home/Toolbox.h"

#include "platform/graphics/Label.h"
#include "platform/rect/LayoutGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "shell/ShellTypes.h"
#include "shell/home/ScreenResolutionManager.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/ScreenResolutionReceiver.h"

#include <QTest>

using TessaroUI::UIToolbarItemLabel;

// Only counts the calls, so that a test can tell a single report from none or several.
class Receiver : public Component, public ScreenResolutionReceiver {
public:
    int told = 0;
    void FixScreenResolutionChange() override { ++told; }
};

class tst_Toolbox : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanupTestCase() { Stage::close(); }

    void turnsWithTheScreen()
    {
        const Ref<Node> bar(Templates::load("_tessaroui/Toolbox"));
        bar->setParentNode(Stage::root());
        auto *toolbox = bar->component<Toolbox>();
        // The object name repeats the text, so that order() can read the sequence of the tabs from
        // the tree.
        for (const QString name : {"0", "1", "2"})
            toolbox->AddChild(UIToolbarItemLabel::Load({.Text = name}))->node()->setObjectName(name);
        const Node *tabs = bar->child("Tabs");
        const auto order = [&] {
            QString names;
            for (const Node *tab : tabs->children())
                names += tab->objectName();
            return names;
        };
        // Converts to the coordinates of the stage, so that nodes with different parents can be
        // compared with the screen.
        const auto rect = [](const Node *node) {
            return node->mapRectToItem(Stage::root(), node->boundingRect()).toRect();
        };

        // The second round starts from portrait, so it fails if a turn leaves anything behind or
        // reverses the tabs once too often.
        for (int time = 0; time < 2; ++time) {
            IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
            IOSDevices::Redraw();
            Clock::step();
            QCOMPARE(order(), "210");
            QCOMPARE(rect(bar.get()), QRect(2436 - 132, 0, 132, 1125));
            // In landscape the bar stands at the right edge and the tabs are reversed. Tab 0 is
            // the last child and lies at the bottom: three tabs share 1125 pixels, so each is 375
            // high and the last begins at 750.
            QCOMPARE(rect(tabs->children().last()), QRect(2436 - 132, 750, 132, 375));
            QCOMPARE(tabs->componentsBelow<LayoutGroup>().first()->node(), tabs);

            IOSDevices::SetOrientation(OrientationEnum::Portrait);
            IOSDevices::Redraw();
            Clock::step();
            QCOMPARE(order(), "012");
            QCOMPARE(rect(bar.get()), QRect(0, 2436 - 156, 1125, 156));
            // In portrait the bar lies at the bottom, and the same 375 pixels are now the width of
            // a tab.
            QCOMPARE(rect(tabs->children().first()), QRect(0, 2436 - 156, 375, 156));
        }
        bar->destroyNow();
    }

    void textsHaveLettersOfOneSize()
    {
        const Ref<Node> bar(Templates::load("_tessaroui/Toolbox"));
        bar->setParentNode(Stage::root());
        QList<const Label *> texts;
        for (const QString text : {"BIM", "Stocktake"}) {
            const auto *tab = bar->component<Toolbox>()->AddChild(UIToolbarItemLabel::Load({.Text = text}));
            texts << Graphics::label(tab->node()->child("Content")->child("Text"));
        }
        for (const auto orientation : {OrientationEnum::LandscapeLeft, OrientationEnum::Portrait}) {
            IOSDevices::SetOrientation(orientation);
            IOSDevices::Redraw();
            Clock::step();
            // The short word would have room for larger letters, but it must take the size at
            // which the long one fits.
            QCOMPARE(texts[0]->font().pixelSize(), texts[1]->font().pixelSize());
            QVERIFY(texts[1]->contentWidth() <= texts[1]->width());
            // In landscape the bar is only 132 pixels wide, and the letters must shrink below 39
            // pixels. In portrait they must not.
            QCOMPARE(texts[0]->font().pixelSize() < 39, orientation == OrientationEnum::LandscapeLeft);
        }
        bar->destroyNow();
    }

    void reportsAChangedAspectRatioOnce()
    {
        Node *canvas = Node::create("Canvas");
        canvas->setParentNode(Stage::root());
        canvas->setSizeDelta({900, 1600});
        Node *watcher = Node::create("Watcher");
        // The anchors span the whole parent, so the watcher changes its size together with the
        // canvas.
        watcher->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        watcher->setParentNode(canvas);
        watcher->add<ScreenResolutionManager>()->UpdateTime = 0.5;
        auto *receiver = canvas->add<Receiver>();
        Clock::step();

        // The ratio moves only from 0.5625 to 0.563, which must not count as a change. The step of
        // 0.6 seconds is longer than UpdateTime, so a report would be due by then.
        canvas->setSizeDelta({900.8, 1600});
        Clock::step(0.6);
        Clock::step();
        QCOMPARE(receiver->told, 0);
        canvas->setSizeDelta({1200, 1600});
        Clock::step(0.1);
        // A second change within UpdateTime. Only one report may follow, after the size has
        // settled.
        canvas->setSizeDelta({1600, 900});
        Clock::step(0.1);
        QCOMPARE(receiver->told, 0);
        Clock::step(0.4);
        Clock::step();
        QCOMPARE(receiver->told, 1);
        // The scale belongs to the last size. The one in between would have given 1200 / 1600 =
        // 0.75.
        QCOMPARE(ScreenResolutionManager::Instance->ScreenScale, 1600.0 / 900);
        canvas->destroyNow();
    }
};

QTEST_MAIN(tst_Toolbox)
#include "tst_Toolbox.moc"
