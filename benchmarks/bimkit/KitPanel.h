/*
 * Loads a canvas, a panel and a page of the wanted type and nests them below the stage's root.
 * start() comes first, because it registers the types and leaves the clock to be stepped by hand.
 * open() steps it once before it returns the page.
 */
#pragma once

#include "bimkit/BimkitTypes.h"
#include "bimkit/kit/ui_helper.h"
#include "bimkit/panel/ui_panel.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"

#include <QGuiApplication>

// A side panel of the viewer with one page.
class KitPanel {
public:
    static void start()
    {
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        registerBimkitTypes();
        Clock::stepByHand(true);
    }

    template<class Page> static Page *open()
    {
        using ui_corvane::ui_helper;
        Node *canvas = ui_helper::Load("KitCanvas"), *panel = ui_helper::Load("ui_panel");
        canvas->setParentNode(Stage::root());
        panel->setParentNode(canvas);
        auto *page = ui_helper::Load<Page>("page");
        panel->component<ui_corvane::ui_panel>()->AddChild(page);
        Clock::step();
        return page;
    }
};
