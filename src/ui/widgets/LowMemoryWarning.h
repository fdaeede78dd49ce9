#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Component.h"

class Warning;

// The overlay that blinks while memory is low. There is only one for all scenes: further ones destroy
// themselves.
class LowMemoryWarning : public Component, public StaysAbove {
    Q_OBJECT

public:
    static LowMemoryWarning *Instance() { return s_instance.get(); }
    static void INIT(); // creates it if no scene has one

    ::Warning *Warning() const;

protected:
    void onCreate() override;
    void onStart() override;

private:
    static inline Ref<LowMemoryWarning> s_instance;
};
