#pragma once

#include "platform/time/Task.h"

// A permission that the user gives the app, such as for the camera.
class Access {
public:
    enum Answer { None, Granted, Refused };
    using Question = Task (*)(); // asks the device's system and must call answer()

    // Without a question the permission is granted, as on a desktop.
    explicit Access(Question question = nullptr);

    bool granted() const { return m_answer == Granted; }
    TaskOf<bool> ask(); // asks the user if necessary; true if granted
    void answer(Answer answer);
    void decide(Answer answer); // final: the device isn't asked again

private:
    Question m_question;
    Answer m_answer;
    bool m_asking = false;
    std::shared_ptr<bool> m_answered;
};
