#pragma once

#include "platform/tree/Node.h"

// The animated clock of the sign-in picture. Its hand turns, and it swings.
class CartoonPlayer : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *tickRT MEMBER TickRT)

public:
    Node *TickRT = nullptr;  // the hand
    Node *ClockRT = nullptr; // the face, its parent

protected:
    void onStart() override;

private:
    void swing();
};
