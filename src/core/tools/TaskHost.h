#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "platform/tree/Component.h"

// Forwards frames, pauses and the end of the app to static services. Frames and physics steps only run while
// there are listeners.
class MB : public Component {
    Q_OBJECT

public:
    MB();

    Event<> _Created;
    Event<> _Started;
    Event<> _Frame;
    Event<> _PhysicsStep; // every 20 ms
    Event<bool> _Pause;   // true when the app goes to the background, false when it returns
    Event<> _Quit;

protected:
    void onCreate() override { _Created.raise(); }
    void onStart() override { _Started.raise(); }
    void onFrame() override;

private:
    double m_untilStep = 0;
};

// The owner of tasks that don't belong to a scene. It exists as long as the app.
class TaskHost {
public:
    static MB *Instance();
    static void DoAndWait(Task process, std::function<void()> callback = {});
    static void StopAllTasks();

private:
    static Ref<MB> s_instance;
};
