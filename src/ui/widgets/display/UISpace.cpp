/*
 * Loads a gap and changes its colour or height only if given; the height is passed on unconverted.
 */
#include "ui/widgets/display/UISpace.h"

#include "ui/scaling/Fill.h"

UISpace *UISpace::Load(std::optional<QColor> Color, std::optional<float> HeightPX)
{
    auto *space = UIBase::Load<UISpace>();
    if (Color)
        Graphics::setColor(space->node(), *Color);
    if (HeightPX)
        Fill::height(space->node(), double(*HeightPX));
    return space;
}
