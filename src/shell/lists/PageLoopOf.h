#pragma once

#include "shell/lists/UIPageLoop.h"
#include "ui/widgets/selectors/TickBox.h"

// A list with a given cell class, which defines the type of its items.
template<class Cell> class PageLoopOf : public UIPageLoop {
public:
    using Metadata = typename Cell::Metadata;
    using Items = QList<std::shared_ptr<Metadata>>;

    const Items &Metadatas() const { return m_items; }
    void SetMetaDatas(const Items &Metadatas) // replaces the items
    {
        Take(Metadatas);
        Restart();
    }
    void Renew(const Items &Metadatas) // updates the items and keeps the scroll position
    {
        const auto size = [this] { return std::pair(Count(), CellHeight()); };
        const auto before = size();
        Take(Metadatas);
        if (size() == before)
            Refresh();
        else
            Restart();
    }

    // The combined state of all rows that have a check box.
    static TickBox::Mark _Check012(const Items &Metadatas)
    {
        int boxes = 0, ticked = 0;
        for (const auto &row : Metadatas) {
            if (!row->EnableCheck)
                continue;
            if (row->MinusMode)
                return TickBox::Minus;
            ++boxes;
            ticked += row->IsOn;
        }
        return TickBox::of(ticked, boxes);
    }

protected:
    virtual void Take(const Items &Metadatas) { m_items = Metadatas; }

    // Creates the list for the Load of each class. The items are shown by SetMetaDatas().
    template<class List> static List *_Load(const Items &Metadatas = {})
    {
        auto *list = LoadGO()->template add<List>();
        list->m_items = Metadatas;
        return list;
    }

    int Count() const override { return int(m_items.size()); }
    std::any Item(int index) const override { return m_items[index]; }
    void Forget() override { m_items.clear(); }

private:
    Items m_items;
};
