#include "shell/lists/UIPageLoopEmail.h"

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
