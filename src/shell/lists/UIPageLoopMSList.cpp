#include "lists/UIPageLoopMSList.h"

#include "scaling/Extensions.h"

double UIPageLoopMSList::CellHeight() const
{
    static const double height = Extensions::ToPixel(94.0, true, 6, true);
    return height;
}
