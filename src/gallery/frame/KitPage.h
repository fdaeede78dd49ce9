/*
 * Helpers for pages that show kit widgets on a canvas of their own. The calls build on each other:
 * openKitPage() opens a panel, which opens a canvas, which is bound to the life of the gallery
 * page. A page's code therefore has nothing to clean up itself.
 */
#pragma once

#include "bimkit/kit/ui_helper.h"
#include "bimkit/panel/ui_panel.h"
#include "gallery/frame/Exhibit.h"
#include "platform/rect/Canvas.h"
#include "platform/tree/Stage.h"

// Shows a canvas above the gallery until the page is closed.
inline Node *openCanvas(const Exhibit &page, Node *canvas = Node::create("Viewer"))
{
    // A loaded canvas may bring its own component; a plain node gets one here, as the sorting
    // order is set on it.
    if (!canvas->component<Canvas>())
        canvas->add<Canvas>();
    canvas->component<Canvas>()->setSortingOrder(1);
    canvas->setParentNode(Stage::root());
    // The canvas is the context object, so Qt drops the connection if the canvas is destroyed
    // first.
    QObject::connect(page.page(), &QObject::destroyed, canvas, [canvas] { canvas->destroyNow(); });
    return canvas;
}
inline Node *openKitCanvas(const Exhibit &page)
{
    return openCanvas(page, ui_corvane::ui_helper::Load("KitCanvas"));
}

// Opens a side panel with an empty page.
inline ui_corvane::ui_panel *openKitPanel(const Exhibit &page, const QString &title)
{
    Node *node = ui_corvane::ui_helper::Load("ui_panel");
    node->setParentNode(openKitCanvas(page));
    auto *panel = node->component<ui_corvane::ui_panel>();
    panel->SetHeadtext(title);
    return panel;
}

template<class Page = ui_corvane::ui_page> Page *openKitPage(const Exhibit &page, const QString &title)
{
    auto *kitPage = ui_corvane::ui_helper::Load<Page>("page");
    openKitPanel(page, title)->AddChild(kitPage);
    return kitPage;
}

inline QString nextKitId()
{
    // One counter serves all files that include this inline function, so the ids run "widget0",
    // "widget1" and on without repeating.
    static int number = 0;
    return "widget" + QString::number(number++);
}

// Creates a widget with these options.
template<class Widget> Widget *makeKit(const ui_corvane::AttributeOptions &options)
{
    auto *widget = ui_corvane::ui_helper::Load<Widget>(nextKitId());
    widget->SetAttribute(options);
    return widget;
}
