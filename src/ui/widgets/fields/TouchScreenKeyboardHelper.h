#pragma once

#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

// Keeps a bar with a done button on top of the native keyboard. The first one lives on through all scenes.
// Its button needs no action: a tap beside a field ends the edit.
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

    int m_listener = 0;
};
