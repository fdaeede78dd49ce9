/*
 * Adds an arrow and a caption on the icon to a row, each loaded only when it is wanted.
 */
#include "planned/bimkit/rows/ui_item_icon.h"

#include "bimkit/kit/ui_helper.h"
#include "core/tools/Debug2.h"

using namespace ui_corvane;

void ui_item_icon::SetStyle(STYLE style)
{
    m_style = style;
    m_arrow.show(ContainerRT(), style == STYLE::icon_Ltext_arrow);
}

void ui_item_icon::SetArrow(const Arrow::Options &options)
{
    // Warns even if the options are empty, whenever the style has no arrow.
    if (!m_arrow.style(options))
        Debug2::LogWarning("ArrowIMG == null || (Style != STYLE.icon_Ltext_arrow)");
}

// With flag true, a caption that is already loaded is reused and only its text changes. With flag
// false it is destroyed and the other arguments are ignored.
void ui_item_icon::EnableIconText(bool flag, const Caption &caption, std::optional<FOCUS> Focus)
{
    if (!flag) {
        if (m_caption)
            m_caption->destroyNow();
        return;
    }
    if (!m_caption) {
        m_caption = ui_helper::Load("IconText");
        m_caption->setParentNode(IconImg);
    }
    m_caption->component<ui_fix_text>()->SetText(caption, Focus);
}
