#pragma once

#include "platform/time/Task.h"

#include <type_traits>

// Does slow work on another thread while frames go on, and hands on what it returns:
// `const QImage picture = co_await beside(read);`. An error in it is thrown again where it was awaited. The
// work owns all that it uses, since the task that waits may be stopped.
Task beside(std::function<void()> work);

template<class Work, class Result = std::invoke_result_t<Work &>>
    requires(!std::is_void_v<Result>)
TaskOf<Result> beside(Work work)
{
    const auto result = std::make_shared<std::optional<Result>>();
    std::function<void()> keep = [result, work = std::move(work)]() mutable { result->emplace(work()); };
    co_await beside(std::move(keep));
    co_return std::move(**result);
}
