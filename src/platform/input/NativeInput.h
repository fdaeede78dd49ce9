#pragma once

#include "platform/tree/Component.h"

// Marks a node whose graphics take the events of the system themselves, as a page of the web does.
class NativeInput : public Component {
    Q_OBJECT
};
