#pragma once

#include "platform/time/Task.h"

// Whether the user lets the app use something of the device. A desktop lets every program.
class Access {
public:
    enum Answer { None, Granted, Refused };

    bool granted() const { return m_answer == Granted; }
    Task ask(); // ends with the user's answer, at once if there is one
    void answer(Answer answer);

private:
    Answer m_answer = Granted;
    std::shared_ptr<bool> m_answered = std::make_shared<bool>(true);
};
