/*
 * Fills two lines of text and shows or hides the bell. Only a shown bell is announced, after both
 * texts are set.
 */
#include "ui/widgets/display/UIUserInfo.h"

#include "platform/tree/Graphics.h"

UIUserInfo *UIUserInfo::Load(const QString &Top, const QString &Bottom, bool showBell)
{
    auto *info = UIBase::Load<UIUserInfo>();
    Graphics::setText(info->node()->child("TextTop"), Top);
    Graphics::setText(info->node()->child("TextBottom"), Bottom);
    info->UI_Bell->setActive(showBell);
    if (showBell)
        BellMade.raise(info->UI_Bell);
    return info;
}
