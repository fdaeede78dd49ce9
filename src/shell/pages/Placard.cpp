/*
 * Shows why a page is empty and has it read once the tables are known. Follow stops after setting
 * the text if they already are; otherwise each sync progress event runs follow().
 */
#include "shell/pages/Placard.h"

#include "core/texts/Translator.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Extensions.h"

void Placard::onCreate()
{
    listen(Floating::onChange(), [this] { start(place()); });
}

void Placard::Follow(const NoData::Tables &tables, const std::function<void()> &Read)
{
    Graphics::setText(m_text, Translator::Translate(NoData::Text(tables)));
    if (NoData::IsKnown(tables))
        return;
    m_tables = tables;
    m_read = Read;
    m_database = NoData::DatabaseOf(tables);
    listen(m_database->OnSyncProgress, [this](auto...) { follow(); });
}

void Placard::follow()
{
    // std::exchange empties m_read before the call, so later progress events can't read again.
    if (!NoData::IsKnown(m_tables))
        Graphics::setText(m_text, Translator::Translate(NoData::Text(m_tables)));
    else if (const auto read = std::exchange(m_read, {}))
        read();
}

Task Placard::place()
{
    co_await endOfFrame(); // floating nodes have their final position then
    const double gap = Extensions::ToPixel(12.0), bottom = m_text->y() + m_text->height() + gap;
    // A bottom edge at 300 with 250 free gives 50. The clamp yields 0 when nothing covers the
    // text.
    const double covered = bottom - Floating::freeHeight(node()->parentNode(), node());
    node()->setAnchoredPosition({0, std::clamp(covered, 0.0, m_icon->y())});
}
