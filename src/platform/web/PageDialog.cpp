/*
 * Passes on one answer per dialog and holds the shared opening event.
 */
#include "platform/web/PageDialog.h"

void PageDialog::answer(bool isAccepted, const QVariant &answer)
{
    // Emptied before the call, so a nested answer does nothing.
    const Answer callback = std::exchange(m_callback, {});
    if (!callback)
        return;
    callback(isAccepted, answer);
    onAnswered.raise();
}

Event<std::shared_ptr<PageDialog>> &PageDialog::onOpen()
{
    static Event<std::shared_ptr<PageDialog>> event;
    return event;
}
