/*
 * Runs the hooks of components and the destruction of nodes from static lists. enable() queues a
 * component for its start, and runStarts() must have reached it before runFrames() or
 * runLateFrames() call its hooks. The lists hold weak handles, which are checked before use,
 * because a hook may destroy what is still waiting.
 */
#include "tree/Lifecycle.h"

#include "device/Guard.h"
#include "time/Clock.h"
#include "tree/Node.h"

std::vector<Ref<Component>> Lifecycle::s_starts;
std::vector<Ref<Component>> Lifecycle::s_listeners;
std::vector<Ref<Node>> Lifecycle::s_destroys;
std::vector<QPointer<QObject>> Lifecycle::s_remains;

void Lifecycle::enable(Component *component)
{
    component->m_shown = true;
    guarded("An enabled hook", [&] { component->onEnable(); });
    if (!component->m_started) {
        // Disabling and enabling again before the start adds a second entry; m_started lets just
        // one of them run onStart().
        s_starts.emplace_back(component);
        Clock::wake();
    }
}

void Lifecycle::disable(Component *component)
{
    component->m_shown = false;
    guarded("A disabled hook", [&] { component->onDisable(); });
}

void Lifecycle::runStarts()
{
    // A start may make new objects: they start in this frame too.
    for (int round = 0; !s_starts.empty() && round < 100; ++round) {
        // Taking the whole list leaves an empty one for components enabled by these hooks, and the
        // next round handles them. After 100 rounds the rest waits for the next call.
        for (const auto &component : std::exchange(s_starts, {})) {
            if (!component || component->m_started || !component->running())
                continue; // an inactive one comes back when it is enabled
            component->m_started = true;
            guarded("A start hook", [&] { component->onStart(); });
        }
    }
}

void Lifecycle::runFrames()
{
    std::erase_if(s_listeners, [](const auto &component) { return !component || !component->m_listening; });
    for (const auto &component : std::vector(s_listeners)) {
        if (component && component->m_listening && component->m_started && component->running())
            guarded("A frame hook", [&] { component->onFrame(); });
    }
}

void Lifecycle::runLateFrames()
{
    for (const auto &component : std::vector(s_listeners)) {
        if (component && component->m_listening && component->m_started && component->running())
            guarded("A late frame hook", [&] { component->onLateFrame(); });
    }
}

void Lifecycle::runDestroys()
{
    for (const auto &node : std::exchange(s_destroys, {})) {
        if (node)
            node->destroyNow();
    }
    // Taken after the loop, so objects added to s_remains while nodes were destroyed are freed in
    // this same call.
    for (const auto &object : std::exchange(s_remains, {}))
        delete object;
}

bool Lifecycle::startsDue()
{
    return std::ranges::any_of(s_starts,
                               [](const auto &component) { return component && component->running(); });
}

bool Lifecycle::due()
{
    return startsDue() || !s_destroys.empty() || !s_remains.empty() ||
           std::ranges::any_of(s_listeners, [](const auto &component) {
               return component && component->m_listening && component->running();
           });
}
