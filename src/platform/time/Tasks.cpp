/*
 * Keeps the started tasks in one list and resumes each when its wait is over. A run is a stack of
 * coroutine frames linked by parent and nested, of which only the top one is resumed. start()
 * takes the first step at once; after that, runAll() is called twice a frame, for ordinary waits
 * and for those until the end of the frame. Ended runs stay in the list until runAll() has
 * finished its loop, so indices remain valid while tasks start or stop others.
 */
#include "platform/time/Tasks.h"

#include "platform/time/Clock.h"
#include "platform/time/Guard.h"

#include <QScopeGuard>
#include <QScopedValueRollback>

#include <vector>

// A stop only sets `stopped` while the task is stepping; `ended` follows when its frames are
// released. `finished` is set only if the root ran through, with or without an error.
struct TaskRun : std::enable_shared_from_this<TaskRun> {
    Task root;
    Task::Frame *top = nullptr; // the innermost task, the one that waits
    const QObject *owner = nullptr;
    std::weak_ptr<TaskRun> starter; // the task that started it
    bool stepping = false;
    bool stopped = false;
    bool finished = false;
    bool ended = false;
};

namespace {

using Run = std::shared_ptr<TaskRun>;
std::vector<Run> runs;
TaskRun *stepped = nullptr; // the innermost, as a step may start another task

// Afterwards `top` is null, so code that goes through the list must check `ended` before it looks
// at a wait.
void end(TaskRun &run)
{
    // Set first: a destructor in the released frames may stop this run again, which then does
    // nothing.
    if (std::exchange(run.ended, true))
        return;
    run.top = nullptr;
    const Task last = std::move(run.root); // frees the frames, the innermost first
    Clock::wake();                         // another task may wait for this one
}

// Resumes the innermost task, enters the tasks that it awaits and leaves those that end.
void step(TaskRun &run)
{
    const QScopedValueRollback outer(stepped, &run);
    run.stepping = true;
    while (!run.stopped) {
        run.top->coroutine.resume();
        if (run.top->coroutine.done()) {
            if (run.top->parent) {
                run.top = run.top->parent;
                continue;
            }
            // An error of a nested task is rethrown in its parent by the await. The root has no
            // parent, so its error is logged here.
            guarded("A task", [&] { run.root.result(); });
            run.finished = run.stopped = true;
        } else if (run.top->wait.kind == Wait::Nested) {
            run.top = run.top->nested;
        } else {
            break;
        }
    }
    run.stepping = false;
    if (run.stopped)
        end(run);
}

bool ready(TaskRun &run, bool endOfFrame)
{
    const Wait &wait = run.top->wait;
    switch (wait.kind) {
    case Wait::NextFrame:
        return !endOfFrame;
    case Wait::EndOfFrame:
        return endOfFrame;
    case Wait::Until:
        return !endOfFrame && Clock::time() >= wait.due;
    case Wait::Ended:
        return !endOfFrame && (!wait.ended || *wait.ended || Clock::time() >= wait.due);
    case Wait::Condition: {
        bool met = false;
        // A condition that throws would do so in every frame, so its task is stopped; runAll()
        // then ends it.
        if (!endOfFrame && !guarded("A task's condition", [&] { met = wait.condition(); }))
            run.stopped = true;
        return met;
    }
    case Wait::Nested:
        break;
    }
    return true;
}

void runAll(bool endOfFrame)
{
    const size_t count = runs.size(); // tasks that are started in this loop have already run their first step
    for (size_t i = 0; i < count; ++i) {
        // The reference stays valid if a new task makes the vector grow, because the run itself is
        // on the heap.
        TaskRun &run = *runs[i];
        // A step may run the event loop and so reach a frame, but a coroutine must not be resumed
        // while it is running.
        if (run.ended || run.stepping)
            continue;
        if (ready(run, endOfFrame) && !run.stopped) {
            step(run);
        } else if (run.stopped) {
            end(run);
        }
    }
    std::erase_if(runs, [](const Run &run) { return run->ended; });
}

void stop(TaskRun &run)
{
    run.stopped = true;
    if (!run.stepping)
        end(run);
}

// True if a running task waits, directly or through others, for the flag.
bool needs(const Run &run, const bool &flag, std::vector<Run> &asked)
{
    // Without the list of asked runs, two tasks that wait for each other would recurse endlessly.
    if (run->ended || std::ranges::find(asked, run) != asked.end())
        return false;
    asked.push_back(run);
    const bool *awaited = run->top->wait.ended.get();
    return awaited == &flag || std::ranges::any_of(runs, [&](const Run &other) {
               return (awaited == &other->ended || other->starter.lock() == run) && needs(other, flag, asked);
           });
}

// True if a task must run in the next frame.
bool due()
{
    return std::ranges::any_of(runs, [](const Run &run) {
        if (run->ended)
            return false;
        const Wait &wait = run->top->wait;
        // Conditions must be polled, so they keep the clock awake. Timed waits and unset flags let
        // it sleep; nextTimedWait() covers their times.
        return wait.kind != Wait::Until && (wait.kind != Wait::Ended || !wait.ended || *wait.ended);
    });
}

std::optional<double> nextTimedWait()
{
    double next = std::numeric_limits<double>::infinity();
    for (const Run &run : runs) {
        if (run->ended)
            continue;
        const Wait &wait = run->top->wait;
        if (wait.kind == Wait::Until || wait.kind == Wait::Ended)
            next = std::min(next, wait.due);
    }
    return std::isinf(next) ? std::nullopt : std::optional(next);
}

// What the tasks of Tasks::forEach() share.
struct Queue {
    qsizetype next, count;
    std::function<TaskOf<bool>(qsizetype)> work;
    std::exception_ptr error = {};
};

// Several workers share one queue. Each takes its number before it waits, so none is handled
// twice: with a count of 5 and a limit of 2, they take 0 and 1, and whichever is done first takes
// 2. Moving `next` to the end stops the others after their current number.
Task workOff(std::shared_ptr<Queue> queue)
{
    try {
        while (queue->next < queue->count) {
            if (!co_await queue->work(queue->next++))
                queue->next = queue->count;
        }
    } catch (...) {
        queue->error = std::current_exception();
        queue->next = queue->count;
    }
}

// due() also reports waits for the end of a frame, so the second part needs no check of its own.
const bool given =
    Clock::give(Clock::RunningTasks, {.run = [] { runAll(false); }, .due = due, .next = nextTimedWait}) &&
    Clock::give(Clock::EndOfFrameTasks, {.run = [] { runAll(true); }});

} // namespace

bool TaskHandle::running() const { return m_run && !m_run->ended; }

bool TaskHandle::finished() const { return m_run && m_run->finished; }

void TaskHandle::stop()
{
    if (m_run)
        ::stop(*m_run);
}

std::shared_ptr<const bool> TaskHandle::ended() const
{
    // Shares ownership of the whole run, so the flag outlives its place in the list. needs()
    // recognises the task by the flag's address.
    return m_run ? std::shared_ptr<const bool>(m_run, &m_run->ended) : nullptr;
}

bool TaskHandle::needs(const bool &flag) const
{
    std::vector<Run> asked;
    return m_run && ::needs(m_run, flag, asked);
}

Wait seconds(double duration) { return {Wait::Until, Clock::now() + duration}; }

Wait ended(std::shared_ptr<const bool> flag, double atMost)
{
    return {Wait::Ended, Clock::now() + atMost, {}, std::move(flag)};
}

TaskHandle Tasks::start(QObject *owner, Task task)
{
    auto run = std::make_shared<TaskRun>();
    if (!task)
        return TaskHandle(run);
    run->root = std::move(task);
    run->top = run->root.frame();
    run->owner = owner;
    if (stepped)
        run->starter = stepped->weak_from_this();
    // Listed before the first step, so that stopOwnedBy() finds the task even during that step.
    runs.push_back(run);
    TaskHandle handle(run);
    step(*run);
    Clock::wake();
    return handle;
}

Task Tasks::forEach(qsizetype count, qsizetype limit, std::function<TaskOf<bool>(qsizetype)> work)
{
    const auto queue = std::make_shared<Queue>(0, count, std::move(work));
    std::vector<TaskHandle> workers;
    // Also runs when the awaiting task is stopped, since that destroys this frame. Workers have no
    // owner that would stop them.
    const auto stopAll = qScopeGuard([&] { std::ranges::for_each(workers, &TaskHandle::stop); });
    while (std::ssize(workers) < std::min(count, limit))
        workers.push_back(start(nullptr, workOff(queue)));
    for (const TaskHandle &worker : workers) {
        // A worker may have ended within start(); awaiting it would still cost a frame.
        if (worker.running())
            co_await worker;
    }
    if (queue->error)
        std::rethrow_exception(queue->error);
}

TaskHandle Tasks::current() { return TaskHandle(stepped ? stepped->shared_from_this() : nullptr); }

void Tasks::stopOwnedBy(const QObject *owner)
{
    for (size_t i = 0; i < runs.size(); ++i) {
        // The copy keeps the run alive while its frames are destroyed.
        if (runs[i]->owner == owner)
            stop(*Run(runs[i]));
    }
}

// Ignores what the task waits for and resumes it at once, so until() returns even if its condition
// is false. The task isn't in the list, and tasks that it starts aren't run to their end here.
void Tasks::runToEnd(Task task)
{
    for (Task::Frame *top = task.frame(); top;) {
        top->coroutine.resume();
        if (top->coroutine.done())
            top = top->parent;
        else if (top->wait.kind == Wait::Nested)
            top = top->nested;
    }
    task.result();
}
