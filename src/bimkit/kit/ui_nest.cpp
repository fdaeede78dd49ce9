/*
 * Keeps the head's caption, focus and styles as fields and copies them to HeadText if there is
 * one, so that showHead can dress a new label like the old one.
 */
#include "bimkit/kit/ui_nest.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

void ui_nest::SetHead(const Caption &caption)
{
    // Stored even without a label, for ui_Headtext and a later showHead.
    m_head = caption;
    if (HeadText)
        HeadText->SetText(caption);
}

void ui_nest::SetStyledHead(const Caption &caption, std::optional<FOCUS> focus, const TextOptions &styles)
{
    m_head = caption;
    m_headFocus = focus;
    m_headStyles = styles;
    showHead();
}

void ui_nest::showHead()
{
    // SetHead is virtual, so a subclass's override runs here too.
    SetHead(m_head);
    if (!HeadText)
        return;
    if (m_headFocus)
        HeadText->SetFocus(*m_headFocus);
    for (const TextOption &style : m_headStyles)
        style.apply(HeadText->node());
}

void ui_nest::SetSupportRichText(bool Support)
{
    if (HeadText)
        Graphics::label(HeadText->node())->setSupportRichText(Support);
}
