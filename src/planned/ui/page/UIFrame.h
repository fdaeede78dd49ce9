#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

// The base of the frame around pages and titles. Its shield blocks touches while they move.
class UIFrame : public Welmar::UI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *shield MEMBER s_Shield)

public:
    bool Shield() const { return s_Shield->active(); }
    void SetShield(bool on) { s_Shield->setActive(on); }

private:
    Node *s_Shield = nullptr;
};
