/*
 * Runs tasks and forwards frames through a single component, created at the first call of
 * Instance() on a node that is kept alive. Its tasks therefore don't end with a scene.
 */
#include "core/tools/TaskHost.h"

#include "platform/time/Clock.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Node.h"
#include "platform/tree/Scenes.h"

namespace {

constexpr double physicsStep = 0.02;

Task waitAndCall(TaskHandle process, std::function<void()> callback)
{
    co_await process;
    // The callback is skipped if it is empty, or if the process ended without being finished.
    if (process.finished() && callback)
        callback();
}

} // namespace

Ref<MB> TaskHost::s_instance;

MB::MB()
{
    // Both events share one switch: frames are needed while either has a listener.
    const auto listen = [this] { listenToFrames(!_Frame.empty() || !_PhysicsStep.empty()); };
    _Frame.onChange = listen;
    _PhysicsStep.onChange = listen;
}

void MB::onFrame()
{
    _Frame.raise();
    if (_PhysicsStep.empty())
        return;
    // A long frame is made up for by several steps. From 0, a frame of 0.05 s gives steps at
    // -0.05, -0.03 and -0.01, and leaves 0.01.
    for (m_untilStep -= Clock::delta(); m_untilStep <= 0; m_untilStep += physicsStep)
        _PhysicsStep.raise();
}

MB *TaskHost::Instance()
{
    if (!s_instance) {
        Node *host = Node::create("TaskHost");
        Scenes::keepAlive(host);
        s_instance = host->add<MB>();
    }
    return s_instance.get();
}

void TaskHost::DoAndWait(Task process, std::function<void()> callback)
{
    const TaskHandle handle = Instance()->start(std::move(process));
    Instance()->start(waitAndCall(handle, std::move(callback)));
}

void TaskHost::StopAllTasks()
{
    // Instance() would create a host just to stop nothing.
    if (s_instance)
        Tasks::stopOwnedBy(s_instance.get());
}
