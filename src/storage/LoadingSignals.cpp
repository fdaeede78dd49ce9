#include "LoadingSignals.h"

#include "TaskHost.h"
#include "texts/Translator.h"

void LoadingSignals::during(Task task, const QString &text, std::function<void()> OnComplete)
{
    shown.raise(Translator::Translate(text));
    TaskHost::DoAndWait(std::move(task), [OnComplete = std::move(OnComplete)] {
        closed.raise();
        if (OnComplete)
            OnComplete();
    });
}
