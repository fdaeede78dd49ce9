/*
 * Calls the hooks of components and ties them to the frame. Showing a component calls onEnable()
 * and queues it; the next frame calls onStart() once, and from then on the frame and late hooks
 * run while it listens and is running. Removal goes through onDisable() and onDestroy() before the
 * tasks are stopped. Queued components may vanish or become inactive meanwhile, so each entry is
 * checked again before its hook is called.
 */
#include "platform/tree/Component.h"

#include "platform/time/Clock.h"
#include "platform/time/Guard.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Node.h"

namespace {

std::vector<Ref<Component>> starts;
std::vector<Ref<Component>> listeners; // to frames

} // namespace

// Late hooks have the same listeners as frame hooks, whose check already keeps the clock awake for
// both.
const bool Component::s_given =
    Clock::give(Clock::Starts, {.run = runStarts, .due = startsDue}) &&
    Clock::give(Clock::FrameHooks, {.run = runFrameHooks, .due = frameHooksDue}) &&
    Clock::give(Clock::LateHooks, {.run = runLateHooks});

void Component::setEnabled(bool enabled)
{
    if (m_enabled == enabled)
        return;
    m_enabled = enabled;
    if (!m_node || !m_node->m_awake || !m_node->activeInHierarchy())
        return;
    if (enabled)
        show();
    else
        hide();
}

bool Component::running() const { return m_enabled && m_node && m_node->activeInHierarchy(); }

bool Component::destroyed() const { return m_destroyed || (m_node && m_node->destroyed()); }

void Component::remove()
{
    if (destroyed())
        return;
    if (m_shown)
        hide();
    end();
    // Set before the tasks are stopped: start() refuses from here on, so nothing that runs during
    // the stop can add a task.
    m_destroyed = true;
    Tasks::stopOwnedBy(this);
    if (m_node)
        m_node->m_components.removeOne(this);
    Node::freeLater(this);
}

TaskHandle Component::start(Task task)
{
    return destroyed()
               ? TaskHandle()
               : Tasks::start(this, std::move(task)); // nothing would stop a task of a destroyed component
}

void Component::listenToFrames(bool listen)
{
    if (m_listening == listen)
        return;
    m_listening = listen;
    if (listen) {
        // Turning listening off leaves the entry until the next frame. Turning it on again before
        // that would otherwise call the hooks twice.
        std::erase(listeners, this);
        listeners.emplace_back(this);
        Clock::wake();
    }
}

void Component::show()
{
    m_shown = true;
    guarded("An enabled hook", [&] { onEnable(); });
    // Disabling and enabling before the first frame queues it twice; runStarts() skips the second
    // entry.
    if (!m_started) {
        starts.emplace_back(this);
        Clock::wake();
    }
}

void Component::hide()
{
    m_shown = false;
    guarded("A disabled hook", [&] { onDisable(); });
}

void Component::end()
{
    // Until its memory is freed, events may still be raised.
    m_subscriptions.clear();
    guarded("A destroyed hook", [&] { onDestroy(); });
}

void Component::runStarts()
{
    // onStart() may create new components, which also start in this frame.
    for (int round = 0; !starts.empty() && round < 100; ++round) {
        // Emptying the queue first puts components created by onStart() into the next round. What
        // is left after 100 rounds waits for the next frame.
        for (const auto &component : std::exchange(starts, {})) {
            if (!component || component->m_started || !component->running())
                continue; // an inactive component is queued again when it is enabled
            component->m_started = true;
            guarded("A start hook", [&] { component->onStart(); });
        }
    }
}

void Component::runFrameHooks()
{
    std::erase_if(listeners, [](const auto &component) { return !component || !component->m_listening; });
    // Iterates over a copy, because a hook may add listeners.
    for (const auto &component : std::vector(listeners)) {
        if (component && component->m_listening && component->m_started && component->running())
            guarded("A frame hook", [&] { component->onFrame(); });
    }
}

void Component::runLateHooks()
{
    for (const auto &component : std::vector(listeners)) {
        if (component && component->m_listening && component->m_started && component->running())
            guarded("A late frame hook", [&] { component->onLateFrame(); });
    }
}

bool Component::startsDue()
{
    // Inactive components in the queue don't keep the clock awake.
    return std::ranges::any_of(starts,
                               [](const auto &component) { return component && component->running(); });
}

bool Component::frameHooksDue()
{
    return std::ranges::any_of(listeners, [](const auto &component) {
        return component && component->m_listening && component->running();
    });
}
