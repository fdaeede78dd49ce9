#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

// Pages that hold rows of the viewer's family.
class IUIPage {
public:
    virtual ~IUIPage() = default;

    Welmar::UI::UIBase *AddItem(Welmar::UI::UIBase *Item, std::optional<int> Index = {})
    {
        Item->node()->setParentNode(rows(), Index.value_or(-1));
        return Item;
    }
    void Clear(int Ignore = -1) // keeps the rows up to that one
    {
        const QList<Node *> all = rows()->children();
        for (auto row = all.size() - 1; row > Ignore; --row)
            all[row]->destroyNow();
    }

protected:
    virtual Node *rows() const = 0;
};
