#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Ref.h"

#include <QObject>

class Node;
class Task;
class TaskHandle;

// Behaviour attached to a node, either declared inside the node in a template or added with Node::add<T>().
class Component : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool enabled READ enabled WRITE setEnabled)

public:
    Node *node() const { return m_node; }

    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled);
    bool running() const; // enabled, and its node active

    bool destroyed() const;
    void remove(); // removes the component from its node immediately

    TaskHandle start(Task task); // the task is stopped when the component is destroyed

    // The listener is removed when the component is destroyed.
    template<class... Arguments>
    void listen(Event<Arguments...> &event, std::type_identity_t<std::function<void(Arguments...)>> listener)
    {
        if (!destroyed())
            m_subscriptions.push_back(event.subscribe(std::move(listener)));
    }

protected:
    // The hooks of the life cycle, in their order. The first two run while the object is created.
    virtual void onCreate() {}
    virtual void onEnable() {}
    virtual void onStart() {}     // once, before its first frame; waits while the node is inactive
    virtual void onFrame() {}     // only after listenToFrames(true)
    virtual void onLateFrame() {} // like onFrame(), but after tasks and tweens
    virtual void onDisable() {}
    virtual void onDestroy() {}

    virtual void onRectChange() {}   // the node's size changed
    virtual void onParentChange() {} // the node, or one above it, has a new parent

    // The clock sleeps while no component listens, so listen only as long as each frame is needed.
    void listenToFrames(bool listen);

private:
    friend class Node;

    void show(); // runs onEnable(); onStart() follows in the next frame
    void hide();
    void end(); // runs onDestroy()

    static void runStarts();
    static void runFrameHooks();
    static void runLateHooks();
    static bool startsDue();
    static bool frameHooksDue();
    static const bool s_given; // registers the frame hooks with the clock

    Node *m_node = nullptr;
    bool m_enabled = true;
    bool m_shown = false; // onEnable ran last, not onDisable
    bool m_started = false;
    bool m_destroyed = false;
    bool m_listening = false;
    std::vector<Subscription> m_subscriptions;
};
