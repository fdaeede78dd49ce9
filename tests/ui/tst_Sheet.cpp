/*
 * Checks that a sheet hides the page below it once it has risen, and that the page returns when
 * the sheet falls or is destroyed. Page and sheet are two copies of one template, each with a
 * button over its whole area that appends its name, so a tap tells which of them is in front. The
 * clock is moved by hand to tap in the middle of the animation.
 */
#include "ui/widgets/pages/Sheet.h"

#include "Finger.h"
#include "platform/input/Button.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/helpers/CanvasHelper.h"

#include <QtTest>

class tst_Sheet : public QObject {
    Q_OBJECT

    QStringList told;

    Node *load(const QString &name)
    {
        Node *node = Templates::load("Sheet");
        node->setObjectName(name);
        node->child("Body")->component<Button>()->onClick.add([this, name] { told << name; });
        return node;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        Templates::provide("Sheet", R"(
            import QtQuick
            import Caretaker
            Node {
                Canvas {}
                CanvasHelper {}
                CanvasGroup {}
                Sheet { body: body }
                Node { id: body; name: "Body"; anchorMin: "0,0"; anchorMax: "1,1"; Button {} Item { anchors.fill: parent } }
            })");
    }
    void cleanupTestCase() { Stage::close(); }

    void pageIsHiddenWhileTheSheetIsOpen()
    {
        Node *page = load("page"), *upper = load("sheet");
        page->setParentNode(Stage::root());
        const QPointF low(500, 2300), high(500, 100);
        auto *sheet = upper->component<Sheet>();
        sheet->rise(page->component<CanvasGroup>(), [this] { told << "arrived"; });
        Clock::step();
        // The sheet has only begun to rise and doesn't cover the upper end yet, so the page still
        // gets this tap.
        tap(high);
        pass(0.2);
        tap(low); // ignored, because it may be the second tap of a double tap
        QCOMPARE(told, QStringList("page"));
        pass(0.2);
        QCOMPARE(page->component<CanvasGroup>()->alpha(), 0);
        QVERIFY(!page->component<CanvasHelper>());
        tap(low);
        QCOMPARE(told, QStringList({"page", "arrived", "sheet"}));

        sheet->fall([this] { told << "gone"; });
        // A second call during the animation must not be lost: both callbacks run, in the order of
        // the calls.
        sheet->fall([this] { told << "gone too"; });
        // The page has to be visible from the start of the fall, because the sheet uncovers it on
        // its way.
        QCOMPARE(page->component<CanvasGroup>()->alpha(), 1);
        pass(0.4);
        tap(low);
        QCOMPARE(told.mid(3), QStringList({"gone", "gone too", "page"}));

        // The page is also shown again if the sheet is destroyed without an animation.
        upper = load("sheet");
        upper->component<Sheet>()->rise(page->component<CanvasGroup>());
        pass(0.4);
        upper->destroyNow();
        tap(low);
        QCOMPARE(told.last(), "page");
        QCOMPARE(page->component<CanvasGroup>()->alpha(), 1);
    }
};

QTEST_MAIN(tst_Sheet)
#include "tst_Sheet.moc"
