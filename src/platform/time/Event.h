#pragma once

#include "platform/time/Guard.h"

#include <functional>
#include <utility>
#include <vector>

// Calls its listeners in their order. They may be added and removed meanwhile. A listener must be removed by
// hand before what it uses is destroyed: unlike a Qt connection, it doesn't end with an object.
template<class... Arguments> class Event {
public:
    using Listener = std::function<void(Arguments...)>;
    using Id = int;

    Id add(Listener listener)
    {
        m_listeners.emplace_back(++m_last, std::move(listener));
        if (onChange)
            onChange();
        return m_last;
    }

    void remove(Id id)
    {
        std::erase_if(m_listeners, [id](const auto &entry) { return entry.first == id; });
        if (onChange)
            onChange();
    }

    void clear()
    {
        m_listeners.clear();
        if (onChange)
            onChange();
    }

    bool empty() const { return m_listeners.empty(); }

    void raise(Arguments... arguments) const
    {
        const auto snapshot = m_listeners;
        for (const auto &[id, listener] : snapshot) {
            if (std::ranges::any_of(m_listeners, [id = id](const auto &entry) { return entry.first == id; }))
                guarded("A listener", [&] { listener(arguments...); });
        }
    }

    // Called after a listener was added or removed: a source can pause while there are none.
    std::function<void()> onChange;

private:
    std::vector<std::pair<Id, Listener>> m_listeners;
    Id m_last = 0;
};
