#include "platform/input/ComposedWord.h"

#include "platform/input/Pointer.h"

#include <QCoreApplication>
#include <QInputMethodEvent>

void ComposedWord::follow(const QString &word, bool isInserted)
{
    if (isInserted || !word.isEmpty())
        m_last = word;
    if (std::exchange(m_isComposed, !word.isEmpty()))
        m_end = Pointer::lastInput();
}

// If the user had removed the word, the release of a key would have followed.
void ComposedWord::restore(QObject *field)
{
    const QString word = std::exchange(m_last, {});
    if (word.isEmpty() || m_isComposed || m_end != Pointer::lastInput())
        return;
    QInputMethodEvent event;
    event.setCommitString(word);
    QCoreApplication::sendEvent(field, &event);
}
