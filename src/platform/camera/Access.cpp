#include "platform/camera/Access.h"

#include "platform/time/Clock.h"

Task Access::ask() { co_await ended(m_answered); }

void Access::answer(Answer answer)
{
    m_answer = answer;
    if (answer == None && *m_answered)
        m_answered = std::make_shared<bool>(false);
    *m_answered = answer != None;
    Clock::wake();
}
