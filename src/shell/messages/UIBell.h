#pragma once

#include "platform/tree/Node.h"

class CanvasGroup;

// The bell in the user strip: tells how many messages are unread, and opens them.
class UIBell : public Component {
    Q_OBJECT

public:
    static void Dingdong(); // all bells, hidden ones too, after the messages changed

    void On(int Num);
    void Off();

protected:
    void onCreate() override;
    void onEnable() override { Dingdong(); }

private:
    void showBadge(int number);

    Node *BellRT = nullptr; // the icon
    Node *NumRT = nullptr;  // the badge
};
