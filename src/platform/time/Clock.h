#pragma once

#include <QtGlobal>

#include <optional>

// The one clock that drives everything. Frames come 60 a second while something waits for one; otherwise the
// clock sleeps until somebody wakes it or the next timed wait is due.
class Clock {
public:
    // What a frame does, in this order; then Qt paints.
    enum Part {
        SceneChanges,
        Starts,
        FrameHooks,
        RunningTasks,
        RunningTweens,
        LateHooks,
        Destroys,
        Layouts,
        EndOfFrameTasks,
        PartCount
    };
    // The class that does a part says so before the first frame.
    struct Work {
        void (*run)();
        bool (*due)() = [] { return false; }; // it waits for the next frame
        std::optional<double> (*next)() = [] { return std::optional<double>(); }; // or for a time
    };
    static bool give(Part part, Work work);

    static double now();   // seconds since the start
    static double time();  // the same, at the begin of this frame
    static double delta(); // seconds since the last frame, without the time that the clock slept
    static quint64 frame();

    static void wake();        // there may be something for the next frame
    static void beforePaint(); // nothing is drawn that hasn't started or been laid out
    static bool sleeping();

    // Tests step the clock by hand; it then stands still between the steps.
    static void stepByHand(bool byHand);
    static void step(double seconds = 1.0 / 60);

    static void tick(); // for the timer

private:
    static void runFrame(double delta);
    static void plan();
};
