/*
 * Gives each test a canvas of its own below the root of the stage and destroys it with everything
 * on it. open() comes first, once for the program, and puts the clock under the control of the
 * tests.
 */
#pragma once

#include "Finger.h"
#include "bimkit/BimkitTypes.h"
#include "bimkit/kit/ui_helper.h"
#include "bimkit/panel/ui_panel.h"

#include <QtTest>

// A canvas that shows widgets of bimkit in a test.
class KitStage {
public:
    static void open()
    {
        registerBimkitTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    KitStage() : m_canvas(ui_corvane::ui_helper::Load("KitCanvas"))
    {
        m_canvas->setParentNode(Stage::root());
    }
    ~KitStage() { m_canvas->destroyNow(); }

    Node *canvas() const { return m_canvas; }

    // A page with the given height. By default, it fills the canvas.
    template<class Page> Page *page(double height = 0) const
    {
        Node *room = Node::create("room");
        room->setParentNode(m_canvas);
        // With a height, both vertical anchors lie at the top edge, so the size is the height
        // itself, such as 700. Without one, they span the canvas and nothing is added.
        room->setRectangle({0, height > 0 ? 1.0 : 0.0}, {1, 1}, {0.5, 1}, {}, {0, height});
        auto *page = ui_corvane::ui_helper::Load<Page>("page");
        ui_corvane::ui_insert_point::Insert(page, room);
        return page;
    }

    template<class Widget>
    static Widget *make(const QString &id, const ui_corvane::AttributeOptions &options = {})
    {
        auto *widget = ui_corvane::ui_helper::Load<Widget>(id);
        widget->SetAttribute(options);
        return widget;
    }

private:
    Node *m_canvas;
};
