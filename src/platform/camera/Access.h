#pragma once

#include "platform/time/Task.h"

// Whether the user lets the app use something of the device.
class Access {
public:
    enum Answer { None, Granted, Refused };
    using Question = Task (*)(); // puts it to the device, and ends with a call of answer()

    // Without a question it is granted: a desktop lets every program.
    explicit Access(Question question = nullptr);

    bool granted() const { return m_answer == Granted; }
    TaskOf<bool> ask(); // the user: whether it is granted
    void answer(Answer answer);
    void decide(Answer answer); // the device is never asked again

private:
    Question m_question;
    Answer m_answer;
    bool m_asking = false;
    std::shared_ptr<bool> m_answered;
};
