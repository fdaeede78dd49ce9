#pragma once

#include "platform/tree/Node.h"
#include "platform/tree/Scenes.h"

// Finds all components of a type, in the order of the tree. The result holds weak handles, because handling
// one component may destroy another:
//     for (const auto &page : Living::active<Page>())
//         if (page)
//             page->refresh();
class Living {
public:
    template<class T> static QList<Ref<T>> all() // hidden ones too
    {
        QList<Ref<T>> found;
        for (const Node *root : Scenes::roots()) {
            for (T *component : root->componentsBelow<T>())
                found << component;
        }
        return found;
    }

    template<class T> static QList<Ref<T>> active() // only those on active nodes
    {
        auto found = all<T>();
        found.removeIf([](const Ref<T> &component) { return !component->node()->activeInHierarchy(); });
        return found;
    }
};
