#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"

class Database;
class SavedWork;

// Events for the loading panel, which covers the app while a page waits for a synchronisation.
struct LoadingSignals {
    static inline Event<QString> shown;                  // the text to show
    static inline Event<std::function<void()>> leavable; // a function that ends the waiting
    static inline Event<QString, float> progress;
    static inline Event<> closed;
    static inline Event<QString> failed; // the error, after `closed`

    // Shows the loading panel with a translated text while a task runs, and the progress of `database`. If
    // the server doesn't respond or the user closes the panel, the task continues in the background.
    static void during(Task task, const QString &text, std::function<void()> OnComplete,
                       std::shared_ptr<Database> database = {});
    // Like during(), after something was saved. The final message tells what became of it.
    static void sending(const SavedWork &saved, Task task, const QString &text,
                        std::function<void()> OnComplete);

    static void fail(const QString &text); // ignored if no page is waiting
    static void failWithoutServer();

private:
    struct Page;
    static void open(Page waiting, Task task, const QString &text);
    static Task wait(std::shared_ptr<Page> page, TaskHandle task);

    static inline int s_pages = 0;
    static inline QString s_failure; // the first error while pages are waiting
};
