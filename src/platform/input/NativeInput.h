#pragma once

#include "platform/tree/Component.h"

// Marks a node whose graphics handle Qt's events themselves, such as a web page.
class NativeInput : public Component {
    Q_OBJECT
};
