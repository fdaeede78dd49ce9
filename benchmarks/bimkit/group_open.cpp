// Opening a collapsed group with 500 rows, including the layout, against a plain loop that creates the same
// rows in a Qt Quick Column and sets their texts.
#include "Compare.h"
#include "KitPanel.h"
#include "bimkit/rows/ui_detail_content.h"
#include "bimkit/rows/ui_detail_fold_group.h"

#include <QQmlComponent>
#include <QQmlEngine>

using namespace ui_corvane;

constexpr int count = 500;

// The two texts share the width, 224 + 336 = 560, and the taller one sets the height, so a value
// that wraps makes its row higher. The aliases let the loop below set both texts with
// setProperty().
static const char *const plainRow = R"(
import QtQuick
Item {
    width: 560; height: Math.max(left.height, right.height)
    property alias name: left.text
    property alias value: right.text
    MouseArea { anchors.fill: parent }
    Text { id: left; width: 224; topPadding: 18; bottomPadding: 17; leftPadding: 25; rightPadding: 8; font.pixelSize: 24; color: "#A9BBC6"; textFormat: Text.PlainText; wrapMode: Text.Wrap; elide: Text.ElideRight; maximumLineCount: 2 }
    Text { id: right; x: 224; width: 336; topPadding: 18; bottomPadding: 17; leftPadding: 8; rightPadding: 25; font.pixelSize: 24; color: "white"; textFormat: Text.PlainText; wrapMode: Text.Wrap; elide: Text.ElideRight; maximumLineCount: 2 }
    Rectangle { x: 25; width: 535; height: 1.5; anchors.bottom: parent.bottom; color: "#33A9BBC6" }
})";

static QString name(int row) { return QString("參數 %1").arg(row); }
static QString value(int row) { return QString("揚水泵浦間 %1 號基座，每日檢查").arg(row); }

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    KitPanel::start();
    auto *page = KitPanel::open<ui_page>();
    auto *group = ui_helper::Load<ui_detail_fold_group>("group");
    page->AddChild(group);
    // Rows exist only while the group is open. Each change first destroys the old ones, and on
    // closing the loop's condition is false at once, so nothing is created. Every round therefore
    // builds all 500 rows again.
    group->OnValueChanged.add([group](bool open) {
        group->DestroyAllContentChild();
        for (int i = 0; open && i < count; ++i) {
            auto *row = ui_helper::Load<ui_detail_content>("row" + QString::number(i));
            row->SetAttribute({ui_detail_content::Attribute::LeftContent(name(i)),
                               ui_detail_content::Attribute::RightContent(value(i))});
            group->AddChild(row);
        }
    });
    Clock::step();

    QQmlComponent column(&Templates::engine()), row(&Templates::engine());
    column.setData("import QtQuick\nColumn { width: 560 }", {});
    row.setData(plainRow, {});
    const auto make = [](QQmlComponent &component) { return qobject_cast<QQuickItem *>(component.create()); };

    double ours = 1, plain = 1; // shortest times, measured alternately
    for (int round = 0; round < 10; ++round) {
        QQuickItem *all = nullptr;
        plain = std::min(plain, timed(
                                    [&] {
                                        all = make(column);
                                        all->setParentItem(page->node());
                                        for (int i = 0; i < count; ++i) {
                                            QQuickItem *item = make(row);
                                            // setParent() gives the row to the column, so that
                                            // deleting the column also frees its 500 rows.
                                            // setParentItem() concerns only the visual tree.
                                            item->setParent(all);
                                            item->setParentItem(all);
                                            item->setProperty("name", name(i));
                                            item->setProperty("value", value(i));
                                        }
                                        // A Column otherwise positions its items later, before a
                                        // frame. This brings the layout into the measured time, as
                                        // the clock step does for the group.
                                        QMetaObject::invokeMethod(all, "forceLayout");
                                    },
                                    1));
        delete all;
        const auto open = [&] {
            group->SetIsOpen(true);
            Clock::step();
        };
        ours = std::min(ours, timed(open, 1));
        // Closing destroys the rows outside the measured time. Garbage is collected here as well,
        // so that less of it is left to disturb the next round.
        group->SetIsOpen(false);
        Clock::step();
        Templates::engine().collectGarbage();
    }
    // The result is 0 up to a ratio of 2: 30 ms against 20 ms gives 1.5 and passes, 50 ms against
    // 20 ms gives 2.5 and returns 1.
    const int result = report("group_open", ours, plain, 2);
    Stage::close();
    return result;
}
