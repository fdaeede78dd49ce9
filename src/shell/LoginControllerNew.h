#pragma once

#include "tree/Component.h"

// The sign-in scene. It also applies the stored text size, before anything of a later scene is made.
class LoginControllerNew : public Component {
    Q_OBJECT

protected:
    void onCreate() override;
};
