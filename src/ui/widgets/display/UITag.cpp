/*
 * Puts the text into the tag's first child and returns its node.
 */
#include "ui/widgets/display/UITag.h"

#include "platform/tree/Graphics.h"

Node *UITag::Load(const QString &Text)
{
    Node *tag = UIBase::Load<UITag>()->node();
    Graphics::setText(tag->children().first(), Text);
    return tag;
}
