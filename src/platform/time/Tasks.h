#pragma once

#include "platform/time/Task.h"

class QObject;

// Runs started tasks. start() already runs a task up to its first wait.
class Tasks {
public:
    // Nodes and components stop their tasks when they are destroyed.
    static TaskHandle start(QObject *owner, Task task);
    static void stopOwnedBy(const QObject *owner);
    static TaskHandle current(); // the one that makes this call, if one does

    // Runs a task to its end without waiting. Nested tasks run as well.
    static void runToEnd(Task task);
};
