#pragma once

#include "platform/tree/Component.h"
#include "ui/scaling/OrientationEnum.h"

// Detects changes of the screen's size through a node that fills it, and of its density. Redraws everything.
class Simulator : public Component {
    Q_OBJECT

public:
    static inline Ref<Simulator> Instance;
    static void INIT(OrientationEnum Orientation); // call it once

protected:
    void onStart() override;
    void onRectChange() override;

private:
    double m_density = 0;
};
