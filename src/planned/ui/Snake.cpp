#include "planned/ui/Snake.h"

#include "platform/tree/Node.h"
#include "ui/scaling/Extensions.h"

void Snake::Redraw()
{
    node()->setLocalScale(
        {Extensions::ToPixel(Scale.x()), Extensions::ToPixel(Scale.y()), Extensions::ToPixel(Scale.z())});
}
