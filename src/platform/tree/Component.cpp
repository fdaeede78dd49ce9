#include "tree/Component.h"

#include "device/Guard.h"
#include "time/Clock.h"
#include "time/Tasks.h"
#include "tree/Lifecycle.h"
#include "tree/Node.h"

void Component::setEnabled(bool enabled)
{
    if (m_enabled == enabled)
        return;
    m_enabled = enabled;
    if (!m_node || !m_node->m_awake || !m_node->activeInHierarchy())
        return;
    if (enabled)
        Lifecycle::enable(this);
    else
        Lifecycle::disable(this);
}

bool Component::running() const { return m_enabled && m_node && m_node->activeInHierarchy(); }

bool Component::destroyed() const { return m_destroyed || (m_node && m_node->destroyed()); }

void Component::remove()
{
    if (destroyed())
        return;
    if (m_shown)
        Lifecycle::disable(this);
    guarded("A destroyed hook", [&] { onDestroy(); });
    m_destroyed = true;
    Tasks::stopOwnedBy(this);
    if (m_node)
        m_node->m_components.removeOne(this);
    Lifecycle::s_remains.emplace_back(this);
    Clock::wake();
}

TaskHandle Component::start(Task task) { return Tasks::start(this, std::move(task)); }

void Component::listenToFrames(bool listen)
{
    if (m_listening == listen)
        return;
    m_listening = listen;
    if (listen) {
        std::erase(Lifecycle::s_listeners, this);
        Lifecycle::s_listeners.emplace_back(this);
        Clock::wake();
    }
}
