/*
 * Loads the strip and sets its cells to the current page width. showIndex() comes last, so that it
 * works with the new width.
 */
#include "shell/pages/UIPages.h"

#include "ui/widgets/pages/TessaroUIBox.h"

UIPages *UIPages::Load(const QString &HierarchyName)
{
    auto *strip = UIBase::Load<UIPages>();
    if (!HierarchyName.isEmpty())
        strip->node()->setObjectName(HierarchyName);
    return strip;
}

void UIPages::FixSize()
{
    GLG()->setCellSize({double(TessaroUI::UIBox::PageWidth()), 0});
    showIndex();
}
