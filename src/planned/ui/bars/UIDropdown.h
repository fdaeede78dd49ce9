#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// The header of a section that can be expanded. Its arrow shows the state.
class UIDropdown : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER TXT)
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)

public:
    Event<bool> onClick; // raised with the new state

    QString Text() const;
    void SetText(const QString &text);
    bool IsOpen() const { return m_open; }
    void SetIsOpen(bool open); // raises no event

protected:
    void onCreate() override;

private:
    Node *TXT = nullptr;
    Node *ArrowRT = nullptr;
    bool m_open = false;
};
