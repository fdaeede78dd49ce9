#pragma once

#include "platform/input/InputField.h"

// Lets the user edit the note of a photo. Only one can be open.
class CanvasNote : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *note MEMBER m_note)
    Q_PROPERTY(Node *close MEMBER CloseBTN)

public:
    // Calls OnComplete with the text when it closes, also without a change.
    static void Load(const QString &Note, std::function<void(const QString &)> OnComplete);

private:
    static inline Ref<CanvasNote> s_open;

    InputField *ANoteIF() const { return m_note->component<InputField>(); }

    Node *m_note = nullptr;
    Node *CloseBTN = nullptr;
};
