#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "storage/schema/DB_TableBase.h"

// What a synchronisation that a page waits for shows over the app. The app connects the loading panel.
struct LoadingSignals {
    static inline Event<QString> shown; // with this text
    static inline Event<DB_TableBase::InfoState, QString, float> progress;
    static inline Event<> closed;
    static inline Event<QString> failed; // the first failure of each synchronisation

    // Runs a task between the first and the last of these. The text is translated.
    static void during(Task task, const QString &text, std::function<void()> OnComplete);

    static void fail(const QString &text); // nobody hears it unless a page waits

private:
    static inline const auto s_waits = std::make_shared<bool>(); // with each task
};
