#include "ui/widgets/display/UILine.h"

#include "platform/tree/Graphics.h"
#include "ui/scaling/Hippo.h"

UILine *UILine::Load(const Arguments &arguments)
{
    auto *line = UIBase::Load<UILine>();
    if (arguments.Color || arguments.FullSize)
        Graphics::setColor(line->Line(), arguments.Color.value_or(line->m_rule));
    if (arguments.FullSize) {
        line->Line()->component<Hippo>()->remove();
        line->Line()->setOffsetMin({0, line->Line()->offsetMin().y()});
        line->Line()->setOffsetMax({0, line->Line()->offsetMax().y()});
    }
    if (arguments.HeightPT != 1)
        line->node()->component<Hippo>()->Set({.Height = arguments.HeightPT});
    return line;
}
