#pragma once

#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

// A bar with a Done button above the on-screen keyboard, or on the header if the screen is low. Kept for all
// scenes. The button needs no action, because any tap outside of a field ends editing.
class TouchScreenKeyboardHelper : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *doneBTN MEMBER DoneBTN)

public:
    static inline Ref<TouchScreenKeyboardHelper> Instance;

    Node *DoneBTN = nullptr;
    void OnKeyboardHeightChanged(int keyboardHeight);

protected:
    void onStart() override;
    void onDisable() override;

private:
    Node *BoxRT() const { return DoneBTN->parentNode(); }

    Subscription m_keyboard;
};
