#include "storage/sync/LoadingSignals.h"

#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"

void LoadingSignals::during(Task task, const QString &text, std::function<void()> OnComplete)
{
    shown.raise(Translator::Translate(text));
    TaskHost::DoAndWait(std::move(task), [OnComplete = std::move(OnComplete)] {
        closed.raise();
        if (OnComplete)
            OnComplete();
    });
}
