#pragma once

#include "platform/time/Event.h"

#include <QtGlobal>

#include <optional>

// The clock that drives the whole app. It runs 60 frames a second while there is work for them. Otherwise it
// sleeps until wake() is called or the next timed wait is due.
class Clock {
public:
    // The parts of a frame, in their order. Qt paints after the last one.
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
    // Each part is registered by the class that does it, before the first frame.
    struct Work {
        void (*run)();
        bool (*due)() = [] { return false; }; // there is work for the next frame
        std::optional<double> (*next)() = [] {
            return std::optional<double>();
        }; // when the next timed work is due; nullopt if there is none
    };
    static bool give(Part part, Work work);

    static double now();   // seconds since the start
    static double time();  // now() at the beginning of the current frame
    static double delta(); // seconds since the last frame, without the time that the clock slept
    static quint64 frame();
    static Event<> &frameEnded(); // raised after each frame; the clock can sleep while there are listeners

    static void wake();        // call it when there may be work for the next frame
    static void beforePaint(); // runs a frame if components have yet to start or be laid out
    static bool sleeping();

    // Lets tests advance the clock: it then stops between two calls of step().
    static void stepByHand(bool byHand);
    static void step(double seconds = 1.0 / 60);

    static void tick(); // called by the timer

private:
    static void runFrame(double delta);
    static void plan();
};
