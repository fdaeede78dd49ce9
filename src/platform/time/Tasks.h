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

    // Runs `work` for each number below `count`, in this order, but at most `limit` at once. If one returns
    // false, no further ones start. All end with the task that awaits this, so `work` may use its variables.
    static Task forEach(qsizetype count, qsizetype limit, std::function<TaskOf<bool>(qsizetype)> work);

    // Runs a task to its end without waiting. Nested tasks run as well.
    static void runToEnd(Task task);
};
