#include "bimkit/kit/ui_nest.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

void ui_nest::SetHead(const Caption &caption)
{
    m_head = caption;
    if (HeadText)
        HeadText->SetText(caption);
}

void ui_nest::SetStyledHead(const Caption &caption, std::optional<FOCUS> focus, const TextOptions &styles)
{
    if (HeadText && focus)
        HeadText->SetFocus(*focus);
    SetHead(caption);
    for (const TextOption &style : styles) {
        if (HeadText)
            style.apply(HeadText->node());
    }
}

void ui_nest::SetSupportRichText(bool Support)
{
    if (HeadText)
        Graphics::label(HeadText->node())->setSupportRichText(Support);
}
