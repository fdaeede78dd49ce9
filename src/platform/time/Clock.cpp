/*
 * Drives all frames from one timer, whose interval depends on the work that is left. A tick runs
 * the registered parts in the order of their enum, then plan() asks them what is due and chooses
 * the frame interval, the time until the next timed wait, or no timer. wake() cuts a sleep short.
 * In manual mode the timer is stopped and step() runs the frames on a time of its own.
 */
#include "platform/time/Clock.h"

#include <QElapsedTimer>
#include <QTimer>

#include <array>

namespace {

constexpr int frameMilliseconds = 16;
constexpr double longestDelta = 1.0 / 3; // animations don't jump after a stall

struct State {
    QElapsedTimer elapsed;
    QTimer timer;
    bool byHand = false;
    bool inFrame = false;
    bool awake = false; // the last frame asked for another one
    double steppedTo = 0;
    double time = 0;
    double delta = 1.0 / 60;
    quint64 frame = 0;

    State()
    {
        elapsed.start();
        timer.setTimerType(Qt::PreciseTimer);
    }
};

// Never destroyed: nodes still use it while the program ends.
State &state()
{
    static State *state = [] {
        auto *made = new State;
        QObject::connect(&made->timer, &QTimer::timeout, [] { Clock::tick(); });
        return made;
    }();
    return *state;
}

// Filled while static objects are initialised, in any order.
constinit std::array<Clock::Work, Clock::PartCount> parts = [] {
    std::array<Clock::Work, Clock::PartCount> idle;
    idle.fill({.run = [] {}});
    return idle;
}();

} // namespace

bool Clock::give(Part part, Work work)
{
    parts[part] = work;
    return true;
}

double Clock::now()
{
    return state().byHand ? state().steppedTo : double(state().elapsed.nsecsElapsed()) / 1e9;
}

double Clock::time() { return state().time; }

double Clock::delta() { return state().delta; }

quint64 Clock::frame() { return state().frame; }

Event<> &Clock::frameEnded()
{
    static auto *event = new Event<>; // never destroyed, like the state
    return *event;
}

bool Clock::sleeping() { return !state().awake; }

void Clock::wake()
{
    State &clock = state();
    // A short interval means that a frame is coming anyway. A longer one belongs to a timed wait
    // and is replaced.
    if (clock.byHand || clock.inFrame ||
        (clock.timer.isActive() && clock.timer.interval() <= frameMilliseconds))
        return;
    // Keeps the distance between frames: 5 ms after the last one began, the timer gets 11 ms;
    // after 16 ms or more it gets 0.
    const double passed = (now() - clock.time) * 1e3;
    clock.timer.start(frameMilliseconds - int(std::clamp(passed, 0.0, double(frameMilliseconds))));
}

void Clock::tick()
{
    State &clock = state();
    // The time that the clock slept doesn't count, or a tween that has just started would jump.
    const double passed = clock.awake ? std::min(now() - clock.time, longestDelta) : 1.0 / 60;
    runFrame(passed);
    plan();
}

void Clock::beforePaint()
{
    if (!state().byHand && !state().inFrame && (parts[Starts].due() || parts[Layouts].due()))
        tick();
}

void Clock::stepByHand(bool byHand)
{
    State &clock = state();
    clock.steppedTo = now();
    clock.byHand = byHand;
    if (byHand)
        clock.timer.stop();
    else
        wake();
}

void Clock::step(double seconds)
{
    state().steppedTo += seconds;
    runFrame(seconds);
}

void Clock::runFrame(double delta)
{
    State &clock = state();
    // The outer call is still in its loop and resets the flag itself.
    if (std::exchange(clock.inFrame, true))
        return; // a callback ran the event loop
    clock.time = now();
    clock.delta = delta;
    ++clock.frame;
    for (const Work &part : parts)
        part.run();
    frameEnded().raise();
    clock.inFrame = false;
}

void Clock::plan()
{
    State &clock = state();
    clock.awake = std::ranges::any_of(parts, [](const Work &part) { return part.due(); });
    if (clock.awake) {
        // A timer that already has this pace is left alone, as a restart would add the duration of
        // this frame to the interval.
        if (!clock.timer.isActive() || clock.timer.interval() != frameMilliseconds)
            clock.timer.start(frameMilliseconds);
    } else if (const auto next = parts[RunningTasks].next()) {
        // Rounded up, so that the timer doesn't fire before the wait is due: 20.4 ms become 21. An
        // overdue wait would give a negative number, hence the minimum.
        clock.timer.start(std::max(1, int(std::ceil((*next - now()) * 1000))));
    } else {
        clock.timer.stop();
    }
}
