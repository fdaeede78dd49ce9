#pragma once

#include "platform/rect/TableLayoutGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

// Opens a page that fills the stage. Its children are stacked, and as wide as the page.
inline Node *openColumn()
{
    Node *page = Node::create("Page");
    page->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
    auto *column = page->add<TableLayoutGroup>();
    column->setControlWidth(true);
    column->setExpandWidth(true);
    page->setParentNode(Stage::root());
    return page;
}
