#include "lists/UIPageLoopEmail.h"

#include "scaling/Extensions.h"

double UIPageLoopEmail::CellHeight() const
{
    static const double height = Extensions::ToPixel(69.0, true, 6, true);
    return height;
}

int UIPageLoopEmail::_Check012(const Items &Metadatas)
{
    int boxes = 0, ticked = 0;
    for (const auto &row : Metadatas) {
        if (!row->EnableCheck)
            continue;
        if (row->MinusMode)
            return 1;
        ++boxes;
        ticked += row->IsOn;
    }
    return ticked == 0 ? 0 : ticked < boxes ? 1 : 2;
}
