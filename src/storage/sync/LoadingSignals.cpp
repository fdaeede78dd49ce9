#include "storage/sync/LoadingSignals.h"

#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"

void LoadingSignals::during(Task task, const QString &text, std::function<void()> OnComplete)
{
    shown.raise(Translator::Translate(text));
    TaskHost::DoAndWait(std::move(task), [waits = s_waits, OnComplete = std::move(OnComplete)] {
        closed.raise();
        if (OnComplete)
            OnComplete();
    });
}

void LoadingSignals::fail(const QString &text)
{
    if (s_waits.use_count() > 1)
        failed.raise(text);
}
