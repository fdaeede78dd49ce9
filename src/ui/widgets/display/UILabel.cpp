/*
 * Builds a heading from a template with the child nodes "Text" and "Icon", and sets the colour and
 * height of its node only if they are given.
 */
#include "ui/widgets/display/UILabel.h"

#include "platform/graphics/Label.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Fill.h"

UILabel *UILabel::Load(const Arguments &arguments)
{
    auto *label = UIBase::Load<UILabel>();
    Node *text = label->node()->child("Text"), *icon = label->node()->child("Icon");
    Graphics::label(text)->setSupportRichText(arguments.SupportRickText);
    Fill::text(text, arguments.Text, arguments.Alignment, arguments.TextColor);
    // The group gets the alignment too, because it places the children.
    label->node()->component<LayoutGroup>()->setChildAlignment(arguments.Alignment);
    if (arguments.Color)
        Graphics::setColor(label->node(), *arguments.Color);
    if (arguments.Height)
        Fill::height(label->node(), double(Extensions::ToPixel(*arguments.Height, arguments.FixScale)));
    label->OnClick = arguments.OnClick;
    // Without an icon its node is destroyed, not hidden, so later code can't count on finding
    // "Icon".
    if (arguments.Icon)
        Fill::icon(icon, arguments.Icon->first, arguments.Icon->second);
    else
        icon->destroyNow();
    return label;
}

QString UILabel::Text() const { return Graphics::text(node()->child("Text")); }
void UILabel::SetText(const QString &text) { Graphics::setText(node()->child("Text"), text); }
