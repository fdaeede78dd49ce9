#pragma once

#include "shell/lists/UIPageLoop.h"
#include "ui/widgets/selectors/TickBox.h"

// A list of one kind of cell, which names the record of its items.
template<class Cell> class PageLoopOf : public UIPageLoop {
public:
    using Metadata = typename Cell::Metadata;
    using Items = QList<std::shared_ptr<Metadata>>;

    const Items &Metadatas() const { return m_items; }
    void SetMetaDatas(const Items &Metadatas) // in place of what the list held
    {
        Take(Metadatas);
        Restart();
    }
    void Renew(const Items &Metadatas) // the same list, read again: it stays where it is
    {
        const auto size = [this] { return std::pair(Count(), CellHeight()); };
        const auto before = size();
        Take(Metadatas);
        if (size() == before)
            Refresh();
        else
            Restart();
    }

    // For rows to tick, the state of a box that stands for all of them. Those without a box don't count.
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

    // For the Load of each list. What it gets is shown only by SetMetaDatas.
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
