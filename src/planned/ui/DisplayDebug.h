#pragma once

#include "platform/tree/Component.h"

// For development: shows the current size and scale of the screen above every scene.
class DisplayDebug : public Component {
    Q_OBJECT

public:
    static QString Facts();

protected:
    void onCreate() override;
    void onStart() override;

private:
};
