#include "lists/UIpageLoopMS.h"

void UIpageLoopMS::SetMetaDatas(const Items &Metadatas)
{
    m_height = 0;
    for (const auto &item : Metadatas) { // some groups have no tags
        if (const double height = UIMSCell::Height(*item); height > m_height) {
            m_height = height;
            m_highest = item;
        }
    }
    PageLoopOf::SetMetaDatas(Metadatas);
}
