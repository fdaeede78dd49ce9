/*
 * Loads a separator, in its full-width variant on request, and touches colour and height only
 * where the arguments differ from the defaults.
 */
#include "ui/widgets/display/UILine.h"

#include "platform/tree/Graphics.h"
#include "ui/scaling/Hippo.h"

UILine *UILine::Load(const Arguments &arguments)
{
    auto *line = UIBase::Load<UILine>(arguments.FullSize ? "FullSize" : "");
    if (arguments.Color)
        Graphics::setColor(line->node()->children().first(), *arguments.Color);
    if (arguments.HeightPT != 1)
        line->node()->component<Hippo>()->Set({.Height = arguments.HeightPT});
    return line;
}
