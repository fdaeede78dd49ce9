#pragma once

#include "platform/tree/Component.h"
#include "platform/tree/Scenes.h"

// Keeps its node alive when the scene changes.
class DontDestroyOnLoad : public Component {
    Q_OBJECT

protected:
    void onStart() override { Scenes::keepAlive(node()); }
};
