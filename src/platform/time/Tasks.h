#pragma once

#include "time/Task.h"

#include <optional>

class Component;
class Node;

// Runs the started tasks. The first step of a task runs inside the call that starts it.
class Tasks {
public:
    static TaskHandle start(Node *owner, Task task); // ends with its owner
    static TaskHandle start(Component *owner, Task task);
    static void stopOwnedBy(const Node *node);
    static void stopOwnedBy(const Component *component);

    // Drives a task to its end at once: enters nested tasks and skips every other wait.
    static void runToEnd(Task task);

    // For the clock.
    static void runFrame();
    static void runEndOfFrame();
    static bool due();                      // a task waits for the next frame
    static std::optional<double> nextDue(); // the next timed wait
};
