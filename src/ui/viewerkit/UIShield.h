#pragma once

#include "platform/tree/Component.h"

// Blocks all touches in the app while the viewer's menu moves.
class UIShield : public Component {
    Q_OBJECT

public:
    static bool On() { return s_on; }
    static void SetOn(bool on);

private:
    static inline bool s_on = false;
    static inline Ref<UIShield> s_instance; // destroyed with its scene
};
