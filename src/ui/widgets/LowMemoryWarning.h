#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Component.h"

class Warning;

// The overlay that blinks while the device is short of memory. The first one stays through all scenes, a
// later one goes at once.
class LowMemoryWarning : public Component, public StaysAbove {
    Q_OBJECT

public:
    static LowMemoryWarning *Instance() { return s_instance.get(); }
    static void INIT(); // makes it where no scene brought one

    ::Warning *Warning() const;

protected:
    void onCreate() override;
    void onStart() override;

private:
    static inline Ref<LowMemoryWarning> s_instance;
};
