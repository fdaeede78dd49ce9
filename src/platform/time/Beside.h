#pragma once

#include "platform/time/Task.h"

// Does slow work on another thread while frames go on: `co_await beside(work);`. An error in it is thrown
// again where it was awaited. The work owns all that it uses, since the task that waits may be stopped.
Task beside(std::function<void()> work);
