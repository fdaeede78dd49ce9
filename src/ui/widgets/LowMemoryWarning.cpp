/*
 * Keeps one overlay across scenes: the first instance registers itself, and a later one destroys
 * its node during creation.
 */
#include "ui/widgets/LowMemoryWarning.h"

#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/widgets/Warning.h"

void LowMemoryWarning::INIT() { Templates::load("LowMemoryWarning")->setParentNode(Stage::root()); }

// The leading :: is needed because the method's own name hides the class here.
Warning *LowMemoryWarning::Warning() const { return node()->componentBelow<::Warning>(); }

void LowMemoryWarning::onCreate()
{
    if (s_instance)
        node()->destroyNow();
    else
        s_instance = this;
}

void LowMemoryWarning::onStart() { Scenes::keepAlive(node()); }
