/*
 * Builds the same form twice, as a page of the app and as bare Qt Quick items, so that benchmarks
 * can compare the two. start() comes first, as it sets the font, registers the types and stops the
 * clock from running by itself. The constructor prepares the bare components once, and bare() then
 * only creates items from them.
 */
#pragma once

#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "ui/UiTypes.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/rows/UITextTextXL.h"

#include <QGuiApplication>
#include <QQmlComponent>

// A form of 300 rows with a label and a value, separated by lines: as a page, and with the same texts and
// lines as plain Qt Quick items in a Column.
class Forms {
public:
    static constexpr int count = 300;

    static void start()
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerUiTypes();
        Clock::stepByHand(true);
    }

    Forms()
    {
        m_column.setData("import QtQuick\nColumn { width: 1125 }", {});
        // The height leaves 33 above and below the value: a value 60 high gives 132, one of 120
        // gives 186. The height of the label doesn't count.
        m_row.setData(R"(
import QtQuick
Rectangle {
    width: 1125
    height: Math.max(132, value.height + 66)
    property alias caption: label.text
    property alias content: value.text
    Text { id: label; x: 48; y: 33; width: 300; font.pixelSize: 45; textFormat: Text.PlainText; wrapMode: Text.Wrap }
    Text { id: value; x: 348; y: 33; width: 729; font.pixelSize: 45; textFormat: Text.PlainText; wrapMode: Text.Wrap }
})",
                      {});
        m_line.setData("import QtQuick\nRectangle { x: 48; width: 1077; height: 3; color: '#ECECEC' }", {});
    }

    // The parent given here is only the visual one, so the caller has to delete the returned item.
    QQuickItem *bare(QQuickItem *parent = Stage::root())
    {
        QQuickItem *all = make(m_column);
        all->setParentItem(parent);
        // The first parent owns the row and deletes it with the column; the second makes it
        // visible and lets the column position it.
        const auto add = [all](QQuickItem *item) {
            item->setParent(all);
            item->setParentItem(all);
        };
        for (int i = 0; i < count; ++i) {
            add(make(m_row, {{"caption", label(i)}, {"content", value(i)}}));
            add(make(m_line));
        }
        // A Column otherwise positions its children only before the next frame. This brings the
        // work into the measured time and gives the column its height.
        QMetaObject::invokeMethod(all, "forceLayout");
        return all;
    }

    static TessaroUI::UIPage *page()
    {
        auto *page = TessaroUI::UIPage::Load();
        page->node()->setParentNode(Stage::root());
        for (int i = 0; i < count; ++i) {
            page->AddChild(UITextTextXL::Load({.Left = label(i), .Right = value(i)}));
            page->AddChild(UILine::Load());
        }
        // The layout happens in this step; form_rows checks that it takes a single pass.
        Clock::step();
        return page;
    }

    static QQuickItem *make(QQmlComponent &component, const QVariantMap &properties = {})
    {
        return qobject_cast<QQuickItem *>(component.createWithInitialProperties(properties));
    }

private:
    static QString label(int row) { return QString("欄位 %1").arg(row); }
    static QString value(int row)
    {
        return QString("揚水泵浦間 %1 號基座，今早約 30 公分，中午擴大").arg(row);
    }

    QQmlComponent m_column{&Templates::engine()}, m_row{&Templates::engine()}, m_line{&Templates::engine()};
};
