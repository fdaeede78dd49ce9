#pragma once

#include "platform/tree/Component.h"

// For development: writes the facts of the screen into its node's text, above every scene.
class DisplayDebug : public Component {
    Q_OBJECT

public:
    static QString Facts();

protected:
    void onCreate() override;
    void onStart() override;
    void onDestroy() override;

private:
    int m_screen = 0; // the listeners
    int m_key = 0;
};
