#pragma once

#include "platform/time/Event.h"
#include "platform/tree/Component.h"

// A header that opens and closes what belongs to it. Its arrow shows which.
class UIDropdown : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER TXT)
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)

public:
    Event<bool> onClick; // whether it is open now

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
