// Adding 300 rows of all kinds to a scroll page, including the layout, against their visible texts and
// rectangles as plain Qt Quick items in a Column.
#include "Compare.h"
#include "MenuPages.h"

#include <QQmlComponent>

namespace {

// The texts and rectangles of a row at their positions. The first text is that of the row.
QString bareItems(const QQuickItem *item, const QQuickItem *row)
{
    // Skips the children as well, since nothing below a hidden item is visible.
    if (!item->isVisible())
        return {};
    const auto value = [item](const char *name) { return item->property(name).toString(); };
    // Positions are taken relative to the row, not to the parent. Nested items can therefore
    // become direct children of one plain item without moving.
    const QRectF place = item->mapRectToItem(row, QRectF({}, item->size()));
    const QString look = QString("{ x: %1; y: %2; width: %3; height: %4; color: '%5'; ")
                             .arg(place.x())
                             .arg(place.y())
                             .arg(place.width())
                             .arg(place.height())
                             .arg(value("color"));
    const QString font =
        QString("font.pixelSize: %1 ").arg(item->property("font").value<QFont>().pixelSize());
    QString qml;
    // Empty texts are left out, and an item of another type adds nothing itself, but its children
    // are still visited. The text goes between single quotes as it is, so it must not contain any.
    if (item->inherits("QQuickText") && !value("text").isEmpty())
        qml = "Text " + look + font + "; elide: Text.ElideRight; textFormat: Text.PlainText; text: '" +
              value("text") + "' }\n";
    else if (item->inherits("QQuickTextInput"))
        qml = "TextInput " + look + font + "}\n";
    else if (item->inherits("QQuickRectangle"))
        qml = "Rectangle " + look + "}\n";
    const auto children = item->childItems();
    // The item comes before its children, and later items are painted on top, so a background
    // stays behind its text.
    for (const QQuickItem *child : children)
        qml += bareItems(child, row);
    return qml;
}

// The plain counterpart of a menu page. The constructor reads a real page and turns one row of
// each kind into a component; make() then creates all 300 rows from these, so that neither the
// reading nor the compiling is part of the measured time.
class BareRows {
public:
    BareRows()
    {
        m_column.setData("import QtQuick\nColumn {}", {});
        Welmar::UI::UIPage *sample = MenuPages::page();
        for (int kind = 0; kind < MenuPages::kinds; ++kind) {
            // The first ten rows are one of each kind, so the index of the child is also the kind.
            const Node *row = sample->SR()->content()->children()[kind];
            QString qml = QString("import QtQuick\nItem { width: %1; height: %2; property string text\n")
                              .arg(row->width())
                              .arg(row->height()) +
                          bareItems(row, row) + '}';
            // Replaces the text together with its quotes, which turns a fixed string into a
            // binding: text: '揚水泵浦 3' becomes text: parent.text. This works because all items are
            // direct children of the row, which declares the property.
            qml.replace('\'' + MenuPages::text(kind) + '\'', "parent.text");
            // A QQmlComponent can be neither copied nor moved, so the vector holds pointers.
            m_rows.push_back(std::make_unique<QQmlComponent>(&Templates::engine()));
            m_rows.back()->setData(qml.toUtf8(), {});
        }
        sample->node()->destroyNow();
        Clock::step();
    }

    QQuickItem *make() const
    {
        auto *items = qobject_cast<QQuickItem *>(m_column.create());
        items->setParentItem(Stage::root());
        for (int i = 0; i < MenuPages::count; ++i) {
            // The same remainder as in MenuPages::row(): row 47 is of kind 7 on both sides.
            QQmlComponent &kind = *m_rows[size_t(i % MenuPages::kinds)];
            const QVariantMap text{{"text", MenuPages::text(i)}};
            auto *row = qobject_cast<QQuickItem *>(kind.createWithInitialProperties(text));
            // The owner, so that deleting the column also deletes its rows; the visual parent is
            // set separately below.
            row->setParent(items);
            row->setParentItem(items);
        }
        // Otherwise the column would position the rows only before a next frame, outside the
        // measured time.
        QMetaObject::invokeMethod(items, "forceLayout");
        return items;
    }

private:
    // Creating an item changes the component, while make() is const.
    mutable QQmlComponent m_column{&Templates::engine()};
    std::vector<std::unique_ptr<QQmlComponent>> m_rows;
};

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    MenuPages::start();

    // Built before the rounds, because its sample page and its components take time of their own.
    const BareRows bareRows;
    // Measured alternately, with a cleanup after each.
    double bare = 0, ours = 0;
    constexpr int rounds = 10;
    for (int round = 0; round < rounds; ++round) {
        QQuickItem *items = nullptr;
        // One run at a time, since each result has to be deleted before the next, and outside the
        // measurement.
        bare += timed([&] { items = bareRows.make(); }, 1);
        delete items;
        Welmar::UI::UIPage *page = nullptr;
        ours += timed([&] { page = MenuPages::page(); }, 1);
        page->node()->destroyNow();
        Clock::step();
        // Keeps the garbage of this round from being collected during the next measurement.
        Templates::engine().collectGarbage();
    }
    return report("menu_rows", ours / rounds, bare / rounds, 3);
}
