#include "planned/bimkit/pages/ui_group_lable.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"

using namespace ui_corvane;

QColor ui_group_lable::HeadColor() const { return Graphics::color(node()->children().constFirst()); }
void ui_group_lable::SetHeadColor(const QColor &color)
{
    Graphics::setColor(node()->children().constFirst(), color);
}
