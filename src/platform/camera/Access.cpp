/*
 * Keeps the latest answer and a shared flag on which the callers of ask() wait until answer() sets
 * it.
 */
#include "platform/camera/Access.h"

#include "platform/time/Clock.h"
#include "platform/time/Tasks.h"

#include <QCoreApplication>

Access::Access(Question question)
    : m_question(question), m_answer(question ? None : Granted),
      m_answered(std::make_shared<bool>(m_answer != None))
{}

TaskOf<bool> Access::ask()
{
    // Users may have changed the permission in the device's settings.
    if (m_question && !granted() && !m_asking) {
        // Marks the question as open before it starts, so a second ask() meanwhile waits for the
        // same answer.
        answer(None);
        Tasks::start(qApp, m_question());
    }
    co_await ended(m_answered);
    co_return granted();
}

void Access::answer(Answer answer)
{
    m_answer = answer;
    m_asking = answer == None;
    // A flag that is still false is kept, or earlier callers would wait forever.
    if (m_asking && *m_answered)
        m_answered = std::make_shared<bool>(false);
    *m_answered = !m_asking;
    Clock::wake();
}

void Access::decide(Answer answer)
{
    m_question = nullptr;
    this->answer(answer);
}
