#pragma once

#include "platform/tree/Component.h"

class MyToggle;

// Toggles of which a tap leaves only one on. Its owner adds the members.
class MyToggleGroup : public Component {
    Q_OBJECT

public:
    QList<Ref<MyToggle>> myToggles;
};
