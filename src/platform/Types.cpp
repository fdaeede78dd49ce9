#include "Types.h"

#include "rect/AspectRatioFitter.h"
#include "rect/Canvas.h"
#include "rect/CanvasScaler.h"
#include "rect/ContentSizeFitter.h"
#include "rect/GridLayoutGroup.h"
#include "rect/HorizontalLayoutGroup.h"
#include "rect/LayoutElement.h"
#include "rect/VerticalLayoutGroup.h"
#include "tree/Node.h"

#include <QQmlEngine>

namespace {

template<class T> void known(const char *name) { qmlRegisterType<T>("Caretaker", 1, 0, name); }

} // namespace

void registerPlatformTypes()
{
    known<Node>("Node");
    known<HorizontalLayoutGroup>("HorizontalLayoutGroup");
    known<VerticalLayoutGroup>("VerticalLayoutGroup");
    known<GridLayoutGroup>("GridLayoutGroup");
    known<LayoutElement>("LayoutElement");
    known<AspectRatioFitter>("AspectRatioFitter");
    known<ContentSizeFitter>("ContentSizeFitter");
    known<Canvas>("Canvas");
    known<CanvasScaler>("CanvasScaler");
}
