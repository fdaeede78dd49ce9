#pragma once

#include "platform/tree/Component.h"
#include "ui/scaling/OrientationEnum.h"

// Watches the screen from a node stretched over it: when its size changes, all sizes are made anew.
class Simulator : public Component {
    Q_OBJECT

public:
    static inline Ref<Simulator> Instance;
    static void INIT(OrientationEnum Orientation); // once in a process

protected:
    void onStart() override;
    void onRectChange() override;
};
