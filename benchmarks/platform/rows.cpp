// Creating 2,000 rows from a template in a column, including the layout, against a plain loop that creates
// and positions the same QML component.
#include "Compare.h"
#include "platform/Types.h"
#include "platform/rect/ContentSizeFitter.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QFile>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>

namespace {

constexpr int count = 2000;
constexpr int width = 1125;
constexpr int height = 132;

const char *const qml = R"(
import QtQuick
import Caretaker

Node {
    name: "Row"
    sizeDelta: "1125,132"
    Row {}
    Rectangle { anchors.fill: parent; color: "white" }
    Node {
        name: "Text"
        anchorMin: "0,0"
        anchorMax: "0,1"
        anchoredPosition: "200,0"
        sizeDelta: "300,-20"
        Text { anchors.fill: parent; font.pixelSize: 45; text: "Title"; verticalAlignment: Text.AlignVCenter }
    }
    Node {
        name: "Value"
        anchorMin: "0,0"
        anchorMax: "1,1"
        sizeDelta: "-400,-20"
        Text { anchors.fill: parent; font.pixelSize: 45; text: "Value"; verticalAlignment: Text.AlignVCenter }
    }
}
)";

Node *column()
{
    Node *column = Node::create("column");
    column->setParentNode(Stage::root());
    column->setSizeDelta({width, 0});
    return column;
}

// Does by hand what the layout group does in ourRows: row i is placed at i * 132.
void plainRows(QQmlComponent &component)
{
    QQuickItem *parent = column();
    for (int i = 0; i < count; ++i) {
        auto *item = qobject_cast<QQuickItem *>(component.create());
        // The QObject parent owns the row, so destroying the column deletes it too. setParentItem
        // alone only makes it visible there.
        item->setParent(parent);
        item->setParentItem(parent);
        item->setPosition({0, double(i * height)});
    }
}

// The group controls the width but not the height, so the rows keep the 132 from the sizeDelta of
// the template. The step at the end belongs to the measured work, because it does the layout.
void ourRows()
{
    Node *parent = column();
    auto *group = parent->add<VerticalLayoutGroup>();
    group->setControlWidth(true);
    group->setExpandWidth(true);
    parent->add<ContentSizeFitter>()->setFitHeight(true);
    for (int i = 0; i < count; ++i)
        Templates::load<Component>("Row")->node()->setParentNode(parent);
    Clock::step();
}

void clear()
{
    // The column just measured is the last child of the root, so nothing else may be added to the
    // root between a measurement and this call.
    Stage::root()->children().last()->destroyNow();
    Clock::step();
    // Collecting here keeps the remains of one run from being cleaned up during the next
    // measurement.
    Templates::engine().collectGarbage();
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    registerPlatformTypes();
    // Must come before the template is compiled, since the QML uses this type as `Row`. ourRows
    // then finds the Component in each loaded template.
    qmlRegisterType<Component>("Caretaker", 1, 0, "Row");
    Clock::stepByHand(true);
    Templates::provide("Row", qml);
    QQmlComponent component(&Templates::engine());
    component.setData(qml, {});

    // Measured alternately, with a cleanup after each.
    double plain = 0, ours = 0;
    for (int round = 0; round < 10; ++round) {
        plain += timed([&] { plainRows(component); }, 1);
        clear();
        ours += timed(ourRows, 1);
        // The last row must be at 1,999 * 132 = 263,868, which shows that the layout has run. The
        // check has to come before clear(), which destroys the column.
        if (Stage::root()->children().last()->children().last()->y() != (count - 1) * height)
            return 2;
        clear();
    }
    // The times are sums over ten rounds, so both are divided to report the mean of one round.
    return report("rows", ours / 10, plain / 10, 1.5);
}
