// Scrolling a list by the height of the screen, row by row, against a ListView that reuses plain items with
// the same content. Without painting.
#include "Compare.h"
#include "Rows.h"
#include "platform/tree/Templates.h"

#include <QAbstractListModel>
#include <QQmlComponent>
#include <private/qquickwindow_p.h>

namespace {

constexpr int rows = 1000;

// A row is 207 high, which showPlain in compare() relies on to scroll by whole rows. Without a
// cacheBuffer the view doesn't prepare rows outside the screen, so their cost falls into the
// measured steps. `name`, `address` and `ticked` are the roles of Model.
const char *const qml = R"(
import QtQuick

ListView {
    width: 1125; height: 2436; cacheBuffer: 0; reuseItems: true; clip: true
    delegate: Rectangle {
        width: 1125; height: 207
        Rectangle {
            x: 48; y: 70; width: 66; height: 66; radius: 15; border { width: 6; color: "#5F6E78" }
            Rectangle { anchors.fill: parent; radius: 15; color: "#005E93"; visible: ticked }
        }
        Text { x: 162; y: 38; width: 870; text: name; textFormat: Text.PlainText; elide: Text.ElideRight; font { pixelSize: 45; bold: true } }
        Text { x: 162; y: 104; width: 870; text: address; textFormat: Text.PlainText; elide: Text.ElideRight; font.pixelSize: 39; color: "#56656F" }
        Rectangle { y: 204; width: 1125; height: 3; color: "#D3DBE0" }
        MouseArea { anchors.fill: parent }
    }
}
)";

// Gives the ListView the same items that our list shows. The role numbers in roleNames() and
// data() have to agree; a role other than 0 and 1 gives the tick.
class Model : public QAbstractListModel {
public:
    explicit Model(const UIPageLoopEmail::Items &items) : m_items(items) {}
    int rowCount(const QModelIndex &) const override { return int(m_items.size()); }
    QHash<int, QByteArray> roleNames() const override { return {{0, "name"}, {1, "address"}, {2, "ticked"}}; }
    QVariant data(const QModelIndex &index, int role) const override
    {
        const UISelector3::Metadata &item = *m_items[index.row()];
        return role == 0 ? QVariant(item.Text0) : role == 1 ? QVariant(item.Text1) : QVariant(item.IsOn);
    }

private:
    UIPageLoopEmail::Items m_items;
};

// Scrolls through the rows after `from`, one by one, and returns the mean time for one row.
double timeOfRow(int from, int screenful, const std::function<void(int)> &show)
{
    const auto scroll = [&] {
        for (int row = from + 1; row <= from + screenful; ++row) {
            show(row);
            // Qt polishes items before it renders a frame. As nothing is rendered here, it is done
            // by hand, so that the layout of each new row is part of the time.
            QQuickWindowPrivate::get(Stage::window())->polishItems();
        }
    };
    return timed(scroll, 1) / screenful;
}

int compare(const char *name, const QString &text)
{
    const auto items = Rows::make(rows, text);
    auto *list = UIPageLoopEmail::Load();
    list->node()->setParentNode(Stage::root());
    Rows::open(list, items);
    const int screenful = int(std::ceil(list->node()->height() / list->CellHeight()));

    Model model(items);
    QQmlComponent component(&Templates::engine());
    component.setData(qml, {});
    auto *view = qobject_cast<QQuickItem *>(component.create());
    view->setParentItem(Stage::root());
    // The property holds a pointer to the local model, so the view is deleted before this function
    // returns.
    view->setProperty("model", QVariant::fromValue<QAbstractItemModel *>(&model));

    // Measured alternately, using the shortest times, because other programs may disturb them. Always scrolls
    // to new rows, because the ListView would reuse items that have already shown the same row.
    double plain = 1, ours = 1;
    int bound = 0;
    // Each pass starts where the last one ended. The condition leaves a whole screen below the
    // last position, so that neither list reaches its end. With 12 rows on a screen, `from` goes
    // 0, 12, 24 up to 972, as 984 + 24 would be more than 1,000.
    for (int from = 0; from + 2 * screenful < rows; from += screenful) {
        const auto showPlain = [&](int row) { view->setProperty("contentY", row * 207); };
        const auto showOurs = [&](int row) {
            list->SR()->setOffset({0, row * list->CellHeight()});
            Clock::step();
        };
        plain = std::min(plain, timeOfRow(from, screenful, showPlain));
        // The counter is shared by all lists and also counts the rows bound while opening, so it
        // starts again before each pass.
        Rows::bound = 0;
        ours = std::min(ours, timeOfRow(from, screenful, showOurs));
        bound = std::max(bound, Rows::bound);
    }
    std::printf("%d cells bound in %d rows\n", bound, screenful);
    const int result = report(name, ours, plain, 1.5);
    delete view;
    list->node()->destroyNow();
    // Scrolling by one row may bind one cell on average. More means that cells which were already
    // on the screen were bound again, which fails even if the time is good.
    return result | (bound <= screenful ? 0 : 1);
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Rows::start();
    const int latin = compare("list_scroll", "someone%1@example.com");
    const int chinese = compare("list_scroll, Chinese", "翠堤天廈管理中心 主任委員 %1");
    Stage::close();
    return latin | chinese;
}
