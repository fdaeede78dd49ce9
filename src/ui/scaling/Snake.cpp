/*
 * Converts each axis of Scale from points to pixels and uses the result as the node's local scale.
 */
#include "scaling/Snake.h"

#include "scaling/Extensions.h"
#include "tree/Node.h"

void Snake::Redraw()
{
    node()->setLocalScale(
        {Extensions::ToPixel(Scale.x()), Extensions::ToPixel(Scale.y()), Extensions::ToPixel(Scale.z())});
}
