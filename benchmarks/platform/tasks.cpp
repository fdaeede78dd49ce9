// 1,000 tasks over 1,000 frames, against resuming the same number of plain coroutines.
#include "platform/time/Tasks.h"
#include "Compare.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"

#include <QGuiApplication>

namespace {

// The least a coroutine needs. It is suspended at the start, so the body first runs at the first
// resume(). The struct doesn't destroy its frame, so whoever holds the handle has to.
struct Bare {
    struct promise_type {
        Bare get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() {}
    };
    std::coroutine_handle<promise_type> frame;
};

// Both kinds of coroutine increment this, so that each resumption does the same small piece of
// work.
long steps = 0;

Bare bare()
{
    for (;;) {
        ++steps;
        co_await std::suspend_always();
    }
}

Task task()
{
    for (;;) {
        ++steps;
        co_await nextFrame();
    }
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Clock::stepByHand(true);
    std::vector<Bare> bares;
    for (int i = 0; i < 1000; ++i)
        bares.push_back(bare());
    // A million resumptions: each of the 1,000 coroutines once per frame, as the tasks below.
    const double plain = timed([&] {
        for (int frame = 0; frame < 1000; ++frame) {
            for (const Bare &bare : bares)
                bare.frame.resume();
        }
    });
    // The bodies loop forever and don't reach their final suspension, so their frames are freed by
    // hand.
    for (const Bare &bare : bares)
        bare.frame.destroy();

    Node *owner = Node::create("owner");
    for (int i = 0; i < 1000; ++i)
        Tasks::start(owner, task());
    const double ours = timed([] {
        for (int frame = 0; frame < 1000; ++frame)
            Clock::step();
    });
    return report("tasks", ours, plain, 8);
}
