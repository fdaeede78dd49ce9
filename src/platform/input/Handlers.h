#pragma once

#include "platform/tree/Node.h"

#include <algorithm>

// True if the component is a handler of this kind and can be called.
template<class Handler> bool handles(const Component *component)
{
    return component->enabled() && !component->destroyed() && dynamic_cast<const Handler *>(component);
}

// The nearest node with such a handler, at or above this node.
template<class Handler> Node *nearest(Node *node)
{
    while (node && std::ranges::none_of(node->components(), handles<Handler>))
        node = node->parentNode();
    return node;
}
