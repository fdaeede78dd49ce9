#include "shell/lists/UIpageLoopMS.h"

void UIpageLoopMS::Take(const Items &Metadatas)
{
    // Groups without a state have no tags. A row is higher than the tags.
    const auto size = [](const std::shared_ptr<Metadata> &item) {
        return std::pair(item->Texts.size(), !item->QuickViews.isEmpty());
    };
    const auto highest = std::ranges::max_element(Metadatas, {}, size);
    m_highest = highest == Metadatas.end() ? nullptr : *highest;
    PageLoopOf::Take(Metadatas);
}
