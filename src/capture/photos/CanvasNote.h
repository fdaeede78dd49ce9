#pragma once

#include "platform/input/InputField.h"

// Asks for the note of a photo. There is one at a time.
class CanvasNote : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *note MEMBER m_note)
    Q_PROPERTY(Node *close MEMBER CloseBTN)

public:
    // Closed, it tells the text, changed or not.
    static void Load(const QString &Note, std::function<void(const QString &)> OnComplete);

private:
    static inline Ref<CanvasNote> s_open;

    InputField *ANoteIF() const { return m_note->component<InputField>(); }

    Node *m_note = nullptr;
    Node *CloseBTN = nullptr;
};
