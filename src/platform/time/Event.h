#pragma once

#include "platform/time/Guard.h"

#include <functional>
#include <memory>
#include <utility>
#include <vector>

// Removes a listener from its event when it is destroyed. The event may be destroyed before.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::function<void()> end) : m_end(std::move(end)) {}
    Subscription(Subscription &&other) noexcept : m_end(std::exchange(other.m_end, {})) {}
    Subscription &operator=(Subscription other) noexcept
    {
        std::swap(m_end, other.m_end);
        return *this;
    }
    ~Subscription()
    {
        if (m_end)
            m_end();
    }

private:
    std::function<void()> m_end;
};

// Calls its listeners in their order. They may be added and removed meanwhile. A listener must be removed
// before what it uses is destroyed: Component::listen() and subscribe() do so.
template<class... Arguments> class Event {
public:
    using Listener = std::function<void(Arguments...)>;
    using Id = int;

    Event() = default;
    Event(const Event &) = delete;
    Event &operator=(const Event &) = delete;

    // For listeners that only use what exists at least as long as the event.
    Id add(Listener listener)
    {
        m_listeners.emplace_back(++m_last, std::move(listener));
        if (onChange)
            onChange();
        return m_last;
    }

    void addAll(const Event &other)
    {
        for (const auto &[id, listener] : other.m_listeners)
            add(listener);
    }

    // The listener stays until the returned object is destroyed.
    Subscription subscribe(Listener listener)
    {
        if (!m_exists)
            m_exists = std::make_shared<bool>(true);
        return Subscription([this, exists = std::weak_ptr(m_exists), id = add(std::move(listener))] {
            if (!exists.expired())
                remove(id);
        });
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
    std::shared_ptr<bool> m_exists; // destroyed first: listeners may own subscriptions
};
