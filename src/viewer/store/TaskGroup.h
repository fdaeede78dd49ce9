#pragma once

#include "core/tools/TaskHost.h"

#include <vector>

// Runs tasks in parallel and stops them when the group is destroyed. The tasks must own the data that they
// use.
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
    bool succeeded() const { return *m_succeeded; } // true if all tasks with a result returned true
    int running()
    {
        std::erase_if(m_tasks, [](const TaskHandle &task) { return !task.running(); });
        return int(m_tasks.size());
    }

    Task end(int most = 0) // waits until at most `most` tasks are running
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
