#pragma once

#include "platform/tree/Ref.h"

#include <QObject>

class Node;
class Task;
class TaskHandle;

// Behaviour attached to a node. A template writes it inside its node; code adds it with Node::add<T>().
class Component : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool enabled READ enabled WRITE setEnabled)

public:
    Node *node() const { return m_node; }

    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled);
    bool running() const; // enabled, and its node active

    bool destroyed() const;
    void remove(); // takes the component off its node, at once

    TaskHandle start(Task task); // ends with this component

protected:
    // In the order of a life. The first two run inside the call that makes the object.
    virtual void onCreate() {}
    virtual void onEnable() {}
    virtual void onStart() {}     // once, before its first frame; waits while the node is inactive
    virtual void onFrame() {}     // only while listening, see listenToFrames()
    virtual void onLateFrame() {} // the same, after tasks and tweens
    virtual void onDisable() {}
    virtual void onDestroy() {}

    virtual void onRectChange() {}   // the node's size changed
    virtual void onParentChange() {} // the node, or one above it, has a new parent

    // Frames come only while somebody asks for them: listen as long as something is due.
    void listenToFrames(bool listen);

private:
    friend class Node;

    void show(); // runs the enabled hook; the start follows in the next frame
    void hide();

    static void runStarts();
    static void runFrameHooks();
    static void runLateHooks();
    static bool startsDue();
    static bool frameHooksDue();
    static const bool s_given; // to the clock

    Node *m_node = nullptr;
    bool m_enabled = true;
    bool m_shown = false; // onEnable ran last, not onDisable
    bool m_started = false;
    bool m_destroyed = false;
    bool m_listening = false;
};
