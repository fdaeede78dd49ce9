#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

// The interface of pages with rows of the viewer's widgets.
class IUIPage {
public:
    virtual ~IUIPage() = default;

    Welmar::UI::UIBase *AddItem(Welmar::UI::UIBase *Item, std::optional<int> Index = {})
    {
        Item->node()->setParentNode(rows(), Index.value_or(-1));
        return Item;
    }
    void Clear(int Ignore = -1) // keeps the rows up to this index
    {
        const QList<Node *> all = rows()->children();
        for (auto row = all.size() - 1; row > Ignore; --row)
            all[row]->destroyNow();
    }

protected:
    virtual Node *rows() const = 0;
};
