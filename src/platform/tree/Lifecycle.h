#pragma once

#include "tree/Ref.h"

#include <vector>

class Component;
class Node;

// What is due in the life of components and nodes. The clock calls the steps in the order written here.
class Lifecycle {
public:
    static void runStarts();
    static void runFrames();
    static void runLateFrames();
    static void runDestroys(); // and frees what was destroyed at once

    static bool due(); // something here waits for the next frame
    static bool startsDue();

private:
    friend class Component;
    friend class Node;

    static void enable(Component *component);
    static void disable(Component *component);

    static std::vector<Ref<Component>> s_starts;
    static std::vector<Ref<Component>> s_listeners;
    static std::vector<Ref<Node>> s_destroys;
    static std::vector<QPointer<QObject>> s_remains; // destroyed, memory not yet freed
};
