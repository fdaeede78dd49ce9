#pragma once

#include "platform/tree/Component.h"

class MyToggle;

// A group of toggles. A tap on one switches off the others. The owner of the group adds the toggles.
class MyToggleGroup : public Component {
    Q_OBJECT

public:
    QList<Ref<MyToggle>> myToggles;
};
