// A change of the height of one of 2,000 rows in a column, against a plain loop that sets the y of 2,000
// items.
#include "Compare.h"
#include "platform/rect/ContentSizeFitter.h"
#include "platform/rect/LayoutElement.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

#include <QGuiApplication>

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Clock::stepByHand(true);
    constexpr int count = 2000;

    QList<QQuickItem *> items;
    for (int i = 0; i < count; ++i)
        items << new QQuickItem(Stage::root());

    Node *column = Node::create("column");
    column->setParentNode(Stage::root());
    column->setSizeDelta({1125, 0});
    auto *group = column->add<VerticalLayoutGroup>();
    group->setControlWidth(true);
    group->setControlHeight(true);
    group->setExpandWidth(true);
    column->add<ContentSizeFitter>()->setFitHeight(true);
    for (int i = 0; i < count; ++i) {
        Node *row = Node::create("row");
        row->add<LayoutElement>()->setPreferredHeight(132);
        row->setParentNode(column);
    }
    // Does the first layout of all rows now, so that the measured steps contain only the change of
    // one row.
    Clock::step();

    double height = 0;
    const double plain = timed(
        [&] {
            // A new height in each run gives the items a new y. Setting an unchanged y would
            // return early and make the plain loop look too cheap.
            height += 1;
            double y = 0;
            for (QQuickItem *item : std::as_const(items)) {
                item->setY(y += height);
            }
        },
        51);
    auto *first = column->children().first()->component<LayoutElement>();
    const double ours = timed(
        [&] {
            // Only the first row changes, but the 1,999 rows below it have to move.
            first->setPreferredHeight(first->preferredHeight() + 1);
            Clock::step();
        },
        51);
    // The last row lies below 1,999 others, of which the first has grown by 1 in each of the 51
    // runs: 263,868 + 51 = 263,919. Another value means that a step skipped the layout, and the
    // time would mean nothing.
    if (column->children().last()->y() != 1999 * 132 + 51)
        return 2;
    return report("relayout", ours, plain, 4);
}
