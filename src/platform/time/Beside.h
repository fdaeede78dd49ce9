#pragma once

#include "platform/time/Task.h"

#include <type_traits>

// Runs slow work on a thread pool while frames continue, and returns its result:
// `const QImage picture = co_await beside(read);`. Exceptions are rethrown to the awaiting task. The work
// must own everything it uses, because the awaiting task may be stopped before the work ends.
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
