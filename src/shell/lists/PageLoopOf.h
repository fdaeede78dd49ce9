#pragma once

#include "lists/UIPageLoop.h"

// A list of one kind of cell, which names the record of its items.
template<class Cell> class PageLoopOf : public UIPageLoop {
public:
    using Metadata = typename Cell::Metadata;
    using Items = QList<std::shared_ptr<Metadata>>;

    const Items &Metadatas() const { return m_items; }
    void SetMetaDatas(const Items &Metadatas) // in place of what the list held
    {
        m_items = Metadatas;
        Restart();
    }

protected:
    int Count() const override { return int(m_items.size()); }
    std::any Item(int index) const override { return m_items[index]; }
    ILoopCell *MakeCell() const override { return Cell::Load(); }
    void Forget() override { m_items.clear(); }

private:
    Items m_items;
};
