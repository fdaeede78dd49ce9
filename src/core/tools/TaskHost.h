#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "platform/tree/Component.h"

// The relay of the host: tells static services of frames, pauses and the end. Frames and physics steps are
// made only while somebody listens.
class MB : public Component {
    Q_OBJECT

public:
    MB();

    Event<> _Created;
    Event<> _Started;
    Event<> _Frame;
    Event<> _PhysicsStep; // every 20 ms
    Event<bool> _Pause;   // true when the app goes to the background, false when it comes back
    Event<> _Quit;

protected:
    void onCreate() override { _Created.raise(); }
    void onStart() override { _Started.raise(); }
    void onFrame() override;

private:
    double m_untilStep = 0;
};

// The one long-lived object on which everything runs that has no scene of its own.
class TaskHost {
public:
    static MB *Instance();
    static void DoAndWait(Task process, std::function<void()> callback = {});
    static void StopAllTasks();

private:
    static Ref<MB> s_instance;
};
