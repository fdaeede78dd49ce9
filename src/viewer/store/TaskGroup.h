#pragma once

#include "core/tools/TaskHost.h"

#include <vector>

// Tasks that run side by side, and end with the group. A task that runs with it owns what it uses.
class TaskGroup {
public:
    TaskGroup() = default;
    ~TaskGroup()
    {
        for (TaskHandle &task : m_tasks)
            task.stop();
    }
    Q_DISABLE_COPY_MOVE(TaskGroup)

    void start(Task task) { m_tasks.push_back(TaskHost::Instance()->start(std::move(task))); }
    int running()
    {
        std::erase_if(m_tasks, [](const TaskHandle &task) { return !task.running(); });
        return int(m_tasks.size());
    }

    Task end(int most = 0) // until no more than so many are left
    {
        while (running() > most)
            co_await m_tasks.front();
    }

private:
    std::vector<TaskHandle> m_tasks;
};
