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
    void start(TaskOf<bool> task) { start(look(std::move(task), m_succeeded)); }
    bool succeeded() const { return *m_succeeded; } // all that tell whether they did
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
    static Task look(TaskOf<bool> task, std::shared_ptr<bool> succeeded)
    {
        *succeeded &= co_await std::move(task);
    }

    const std::shared_ptr<bool> m_succeeded = std::make_shared<bool>(true);
    std::vector<TaskHandle> m_tasks;
};
