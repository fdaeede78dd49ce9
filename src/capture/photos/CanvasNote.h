#pragma once

#include "platform/input/InputField.h"
#include "shell/pages/OpenForms.h"

// Lets the user edit the note of a photo. Only one can be open.
class CanvasNote : public Component, public OpenForm {
    Q_OBJECT
    Q_PROPERTY(Node *note MEMBER m_note)
    Q_PROPERTY(Node *close MEMBER CloseBTN)

public:
    // Calls OnComplete with the text when it closes, also without a change.
    static void Load(const QString &Note, std::function<void(const QString &)> OnComplete);

protected:
    void onDestroy() override { m_open.reset(); }

private:
    static inline Ref<CanvasNote> s_open;

    bool isFilled() const override { return ANoteIF()->text() != m_before; }
    InputField *ANoteIF() const { return m_note->component<InputField>(); }

    std::shared_ptr<const OpenForm> m_open; // this window, for OpenForms
    QString m_before;                       // the text that the receiver knows
    Node *m_note = nullptr;
    Node *CloseBTN = nullptr;
};
