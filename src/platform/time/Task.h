#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <utility>

struct TaskRun;

// The handle of a started task.
class TaskHandle {
public:
    TaskHandle() = default;
    explicit TaskHandle(std::shared_ptr<TaskRun> run) : m_run(std::move(run)) {}

    bool running() const;
    bool finished() const; // it ran to its end, maybe with an error, and wasn't stopped
    void stop();           // immediately; a task that stops itself still runs to its next wait
    std::shared_ptr<const bool> ended() const;

    // True while the task depends on this flag: it waits for the flag itself, or it waits for or has started
    // a task that does.
    bool needs(const bool &flag) const;

private:
    std::shared_ptr<TaskRun> m_run;
};

// What a task waits for. Tasks::start() runs tasks and checks their waits.
struct Wait {
    enum Kind { NextFrame, EndOfFrame, Until, Condition, Ended, Nested };
    Kind kind = NextFrame;
    double due = 0;                         // Until, Ended: the clock's time
    std::function<bool()> condition = {};   // Condition: asked once a frame
    std::shared_ptr<const bool> ended = {}; // Ended: the code that sets it must wake the clock
};

struct FrameWait {
    Wait::Kind kind;
};

// Waits until `flag` is set, or for `atMost` seconds. Unlike until(), it lets the clock sleep meanwhile.
Wait ended(std::shared_ptr<const bool> flag, double atMost = std::numeric_limits<double>::infinity());

// A coroutine that runs between frames. Inside it:
//     co_await nextFrame();   co_await endOfFrame();   co_await seconds(0.5);   co_await until([&] { … });
//     co_await another();     co_await handle;         // a task of its own, and one that was started
// Exceptions of a nested task are rethrown to the task that awaits it. Pass arguments to coroutines by value:
// a reference may dangle after the first wait. References are only safe if all callers await the task at
// once, as those in `storage` do: what they refer to then exists until the task has ended.
class [[nodiscard]] Task {
public:
    struct Frame;
    struct promise_type;

    Task() = default;
    explicit Task(Frame &frame) : m_frame(&frame) {}
    Task(Task &&other) noexcept : m_frame(std::exchange(other.m_frame, nullptr)) {}
    Task &operator=(Task &&other) noexcept
    {
        std::swap(m_frame, other.m_frame);
        return *this;
    }
    ~Task();

    explicit operator bool() const { return m_frame; }
    Frame *frame() const { return m_frame; }
    void result() const; // rethrows the exception that ended the task

private:
    Frame *m_frame = nullptr;
};

// A task with a result. `TaskOf<bool> findGone(int key)` ends with `co_return true;` and is called with
// `if (co_await findGone(key))`.
template<class T> class [[nodiscard]] TaskOf : public Task {
public:
    struct promise_type;

    explicit TaskOf(Frame &frame) : Task(frame) {}
    explicit operator bool() const = delete; // catches a missing co_await
    T result() const;                        // moves it out
};

// The state of a running coroutine.
struct Task::Frame {
    std::coroutine_handle<> coroutine;
    Wait wait;
    Frame *parent = nullptr; // the task that awaits this one
    Frame *nested = nullptr; // the task that this one awaits
    std::exception_ptr error;

    template<class Awaited> struct TaskAwaiter {
        Awaited task;
        bool await_ready() const { return !task.frame(); }
        void await_suspend(std::coroutine_handle<>) const {}
        auto await_resume() const { return task.result(); }
    };

    std::suspend_always initial_suspend() const noexcept { return {}; }
    std::suspend_always final_suspend() const noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }

    std::suspend_always await_transform(FrameWait next)
    {
        if (wait.condition || wait.ended)
            wait = {};
        wait.kind = next.kind;
        return {};
    }
    std::suspend_always await_transform(Wait next)
    {
        wait = std::move(next);
        return {};
    }
    std::suspend_always await_transform(TaskHandle handle)
    {
        wait = ended(handle.ended());
        return {};
    }
    template<std::derived_from<Task> Awaited> TaskAwaiter<Awaited> await_transform(Awaited &&task)
    {
        wait.kind = Wait::Nested;
        nested = task.frame();
        if (nested)
            nested->parent = this;
        return {std::move(task)};
    }
};

struct Task::promise_type : Frame {
    Task get_return_object()
    {
        coroutine = std::coroutine_handle<promise_type>::from_promise(*this);
        return Task(*this);
    }
    void return_void() const {}
};

template<class T> struct TaskOf<T>::promise_type : Frame {
    std::optional<T> result;

    TaskOf get_return_object()
    {
        coroutine = std::coroutine_handle<promise_type>::from_promise(*this);
        return TaskOf(*this);
    }
    void return_value(T value) { result.emplace(std::move(value)); }
};

inline Task::~Task()
{
    if (m_frame)
        m_frame->coroutine.destroy();
}

inline void Task::result() const
{
    if (m_frame && m_frame->error)
        std::rethrow_exception(m_frame->error);
}

template<class T> T TaskOf<T>::result() const
{
    Task::result();
    return std::move(*static_cast<promise_type *>(frame())->result);
}

inline FrameWait nextFrame() { return {Wait::NextFrame}; }
inline FrameWait endOfFrame() { return {Wait::EndOfFrame}; }
Wait seconds(double duration);
inline Wait until(std::function<bool()> condition) { return {Wait::Condition, 0, std::move(condition)}; }
