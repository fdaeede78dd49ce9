#pragma once

#include "platform/time/Task.h"

class QObject;

// Runs the started tasks. The first step of a task runs inside the call that starts it.
class Tasks {
public:
    static TaskHandle start(QObject *owner, Task task); // nodes and components end theirs with themselves
    static void stopOwnedBy(const QObject *owner);
    static TaskHandle current(); // the one that makes this call, if one does

    // Drives a task to its end at once: enters nested tasks and skips every other wait.
    static void runToEnd(Task task);
};
