#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <limits>
#include <memory>
#include <utility>

struct TaskRun;

// The handle of a started task.
class TaskHandle {
public:
    TaskHandle() = default;
    explicit TaskHandle(std::shared_ptr<TaskRun> run) : m_run(std::move(run)) {}

    bool running() const;
    bool finished() const; // it came to its end, maybe with an error, and wasn't stopped before
    void stop();           // takes effect at its next wait
    std::shared_ptr<const bool> ended() const;

private:
    std::shared_ptr<TaskRun> m_run;
};

// What a task waits for; the runner looks into it.
struct Wait {
    enum Kind { NextFrame, EndOfFrame, Until, Condition, Ended, Nested };
    Kind kind = NextFrame;
    double due = 0;                         // Until, Ended: the clock's time
    std::function<bool()> condition = {};   // Condition: asked once a frame
    std::shared_ptr<const bool> ended = {}; // Ended: whoever sets it wakes the clock
};

struct FrameWait {
    Wait::Kind kind;
};

// Waits for something that ends by itself, such as a request, or for so many seconds at most. Unlike a
// condition it lets the clock sleep.
Wait ended(std::shared_ptr<const bool> flag, double atMost = std::numeric_limits<double>::infinity());

// A coroutine that runs between frames. Inside it:
//     co_await nextFrame();   co_await endOfFrame();   co_await seconds(0.5);   co_await until([&] { … });
//     co_await another();     co_await handle;         // a task of its own, and one that was started
// An error of a nested task is thrown again where it was awaited. Give coroutines their arguments by value.
class Task {
public:
    struct promise_type;
    using Frame = std::coroutine_handle<promise_type>;

    Task() = default;
    explicit Task(Frame frame) : m_frame(frame) {}
    Task(Task &&other) noexcept : m_frame(std::exchange(other.m_frame, {})) {}
    Task &operator=(Task &&other) noexcept
    {
        std::swap(m_frame, other.m_frame);
        return *this;
    }
    ~Task()
    {
        if (m_frame)
            m_frame.destroy();
    }

    explicit operator bool() const { return bool(m_frame); }
    Frame frame() const { return m_frame; }

private:
    Frame m_frame;
};

struct Task::promise_type {
    Wait wait;
    Frame parent; // the task that awaits this one
    Frame nested; // the task that this one awaits
    std::exception_ptr error;

    struct WaitAwaiter {
        bool await_ready() const { return false; }
        void await_suspend(Frame) const {}
        void await_resume() const {}
    };
    struct TaskAwaiter {
        Task task;
        bool await_ready() const { return !task; }
        void await_suspend(Frame outer)
        {
            task.frame().promise().parent = outer;
            outer.promise().nested = task.frame();
        }
        void await_resume() const
        {
            if (task && task.frame().promise().error)
                std::rethrow_exception(task.frame().promise().error);
        }
    };

    Task get_return_object() { return Task(Frame::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    std::suspend_always final_suspend() const noexcept { return {}; }
    void return_void() const {}
    void unhandled_exception() { error = std::current_exception(); }

    WaitAwaiter await_transform(FrameWait next)
    {
        wait.kind = next.kind;
        return {};
    }
    WaitAwaiter await_transform(Wait next)
    {
        wait = std::move(next);
        return {};
    }
    WaitAwaiter await_transform(TaskHandle handle)
    {
        wait = ended(handle.ended());
        return {};
    }
    TaskAwaiter await_transform(Task &&task)
    {
        wait.kind = Wait::Nested;
        return {std::move(task)};
    }
};

inline FrameWait nextFrame() { return {Wait::NextFrame}; }
inline FrameWait endOfFrame() { return {Wait::EndOfFrame}; }
Wait seconds(double duration);
inline Wait until(std::function<bool()> condition) { return {Wait::Condition, 0, std::move(condition)}; }
