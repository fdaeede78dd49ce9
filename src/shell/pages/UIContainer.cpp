/*
 * Keeps one container as Instance and hangs the parts of the pages under its viewer nodes. A
 * second container destroys itself in onCreate, and its onDestroy skips PageBase::Reset(), which
 * would otherwise hit the pages of the first.
 */
#include "shell/pages/UIContainer.h"

#include "shell/pages/PageBase.h"
#include "shell/pages/UIPages.h"
#include "shell/pages/UIStatusButtonGroup.h"
#include "ui/widgets/pages/TessaroUIBox.h"

void UIContainer::onCreate()
{
    if (Instance)
        node()->destroyNow();
    else
        Instance = this;
}

void UIContainer::onDestroy()
{
    if (Instance == this) // false for a second container
        PageBase::Reset();
    UIBase::onDestroy();
}

void UIContainer::AddChildToViewer0(const TessaroUI::UIBox *Child)
{
    Child->node()->setParentNode(m_viewer0RT);
}

void UIContainer::AddChildToViewer1(const TessaroUI::UIBox *Child)
{
    Child->node()->setParentNode(m_viewer1RT);
}

void UIContainer::AddChildToViewer2(const UIPages *Child) { Child->node()->setParentNode(m_viewer2RT); }

void UIContainer::AddStatusGroup(const UIStatusButtonGroup *Child)
{
    Child->node()->setParentNode(m_statusBarContentRT);
}
