#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"

class Database;

// What a synchronisation that a page waits for shows over the app. The app connects the loading panel.
struct LoadingSignals {
    static inline Event<QString> shown;                  // with this text
    static inline Event<std::function<void()>> leavable; // whoever calls this needn't wait any longer
    static inline Event<QString, float> progress;
    static inline Event<> closed;
    static inline Event<QString> failed; // then, unless all went well

    // Runs a task between the first and the last of these. The text is translated. Of a database it shows how
    // far the synchronisation is. If the server keeps silent or the user leaves, the task goes on by itself.
    static void during(Task task, const QString &text, std::function<void()> OnComplete,
                       std::shared_ptr<Database> database = {});
    // The same after something was saved: tells in the end whether anything still waits on this device.
    static void sending(std::shared_ptr<Database> database, Task task, const QString &text,
                        std::function<void()> OnComplete);

    static void fail(const QString &text); // nobody hears it unless a page waits
    static void failWithoutServer();

private:
    struct Page;
    static void open(Page waiting, Task task, const QString &text);
    static Task wait(std::shared_ptr<Page> page, TaskHandle task);

    static inline int s_pages = 0;
    static inline QString s_failure; // the first, while they wait
};
