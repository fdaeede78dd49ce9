// 300 rows of all kinds built, added to a scroll page and laid out, against the texts and plates that are
// seen of them as bare Qt Quick items in a Column.
#include "Compare.h"
#include "MenuPages.h"

#include <QQmlComponent>

namespace {

// The same texts and plates, where they stand in the row.
void writeBare(const QQuickItem *item, const QQuickItem *row, QString &qml)
{
    if (!item->isVisible())
        return;
    const QRectF place = item->mapRectToItem(row, QRectF({}, item->size()));
    const auto value = [item](const char *name) { return item->property(name).toString(); };
    const QString rectangle = QString("x: %1; y: %2; width: %3; height: %4")
                                  .arg(place.x())
                                  .arg(place.y())
                                  .arg(place.width())
                                  .arg(place.height());
    if (item->inherits("QQuickText") && !value("text").isEmpty())
        qml += QString("Text { %1; text: '%2'; color: '%3'; font.pixelSize: %4; elide: Text.ElideRight; "
                       "textFormat: Text.PlainText }\n")
                   .arg(rectangle, value("text"), value("color"))
                   .arg(item->property("font").value<QFont>().pixelSize());
    else if (item->inherits("QQuickRectangle"))
        qml += QString("Rectangle { %1; color: '%2'; radius: %3 }\n")
                   .arg(rectangle, value("color"), value("radius"));
    const auto children = item->childItems();
    for (const QQuickItem *child : children)
        writeBare(child, row, qml);
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    MenuPages::start();

    std::vector<std::unique_ptr<QQmlComponent>> bareRows;
    Welmar::UI::UIPage *sample = MenuPages::page();
    for (int kind = 0; kind < MenuPages::kinds; ++kind) {
        const Node *row = sample->SR()->content()->children()[kind];
        QString qml =
            QString("import QtQuick\nItem { width: %1; height: %2\n").arg(row->width()).arg(row->height());
        writeBare(row, row, qml);
        bareRows.push_back(std::make_unique<QQmlComponent>(&Templates::engine()));
        bareRows.back()->setData((qml + "}").toUtf8(), {});
    }
    sample->node()->destroyNow();
    QQmlComponent column(&Templates::engine());
    column.setData("import QtQuick\nColumn {}", {});
    const auto make = [](QQmlComponent &component) { return qobject_cast<QQuickItem *>(component.create()); };

    // Turn by turn, each in a tidy house.
    double bare = 0, ours = 0;
    constexpr int rounds = 10;
    for (int round = 0; round < rounds; ++round) {
        QQuickItem *items = nullptr;
        bare += timed(
            [&] {
                items = make(column);
                items->setParentItem(Stage::root());
                for (int i = 0; i < MenuPages::count; ++i) {
                    QQuickItem *row = make(*bareRows[size_t(i % MenuPages::kinds)]);
                    row->setParent(items);
                    row->setParentItem(items);
                }
                QMetaObject::invokeMethod(items, "forceLayout");
            },
            1);
        delete items;
        Welmar::UI::UIPage *page = nullptr;
        ours += timed([&] { page = MenuPages::page(); }, 1);
        page->node()->destroyNow();
        Clock::step();
        Templates::engine().collectGarbage();
    }
    return report("menu_rows", ours / rounds, bare / rounds, 3);
}
