#pragma once

#include "platform/rect/TableLayoutGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

// A page that fills the stage and stacks its children, which get its width.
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
