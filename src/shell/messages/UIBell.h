#pragma once

#include "platform/tree/Node.h"

class CanvasGroup;

// The bell in the user strip, which shows the number of unread messages and opens the list.
class UIBell : public Component {
    Q_OBJECT

public:
    static void Dingdong(); // updates all bells, including hidden ones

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
