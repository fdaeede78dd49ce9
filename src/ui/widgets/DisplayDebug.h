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
    void onDestroy() override;

private:
    int m_screen = 0; // listeners
    int m_key = 0;
};
