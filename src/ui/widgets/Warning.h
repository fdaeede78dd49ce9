#pragma once

#include "platform/tree/Component.h"

// Makes its node blink.
class Warning : public Component {
    Q_OBJECT

public:
    void PlayAnim(int Loop = -1); // half-cycles; -1 blinks until it is stopped
    void StopAnim();              // also hides it
};
