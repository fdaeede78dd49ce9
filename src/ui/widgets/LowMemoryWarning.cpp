#include "widgets/LowMemoryWarning.h"

#include "tree/Scenes.h"
#include "tree/Stage.h"
#include "tree/Templates.h"
#include "widgets/Warning.h"

void LowMemoryWarning::INIT() { Templates::load("LowMemoryWarning")->setParentNode(Stage::root()); }

Warning *LowMemoryWarning::Warning() const { return node()->componentBelow<::Warning>(); }

void LowMemoryWarning::onCreate()
{
    if (s_instance)
        node()->destroyNow();
    else
        s_instance = this;
}

void LowMemoryWarning::onStart() { Scenes::keepAlive(node()); }
