/*
 * Builds a text in the first child of a template, whose background colour stays unless ColorBG is
 * given.
 */
#include "ui/widgets/display/TessaroUIText.h"

#include "ui/scaling/Fill.h"

using TessaroUI::UIText;

UIText *UIText::Load(const Arguments &arguments)
{
    auto *text = UIBase::Load<UIText>();
    Fill::text(text->node()->children().first(), arguments.Text, {}, arguments.ColorText);
    if (arguments.ColorBG)
        Graphics::setColor(text->node(), *arguments.ColorBG);
    return text;
}
