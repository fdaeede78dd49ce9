#include "lists/UIPageLoopFacilities.h"

#include "scaling/Extensions.h"

double UIPageLoopFacilities::CellHeight() const
{
    static const double height = Extensions::ToPixel(170.0, true, 6, true);
    return height;
}
