/*
 * Holds pages by key under one node, and fades one in while the others fade out. The group owns
 * its pages in that replacing or clearing them destroys their nodes.
 */
#include "shell/pages/UIPageGroup.h"

// Each page must also be a Component, because the cast yields null otherwise.
static Node *nodeOf(IPage *page) { return dynamic_cast<Component *>(page)->node(); }

void UIPageGroup::AddChild(const QString &Key, TessaroUI::UIPage *Page)
{
    if (IPage *earlier = GetPage(Key))
        nodeOf(earlier)->destroy();
    Page->node()->setParentNode(node());
    m_pages.insert(Key, Page);
}

void UIPageGroup::AddChild(const QString &Key, IPage *PageLoop)
{
    if (m_pages.contains(Key))
        return;
    Node *list = nodeOf(PageLoop);
    list->setObjectName("UIPageLoop_" + Key);
    // Anchors from 0 to 1 without offsets stretch the list over the whole group.
    list->setRectangle({0, 0}, {1, 1}, list->pivot(), {}, {});
    list->setParentNode(node());
    m_pages.insert(Key, PageLoop);
}

void UIPageGroup::AddChild(UIBottomButton *Button) { Button->node()->setParentNode(node()); }

std::pair<bool, IPage *> UIPageGroup::FindPage(const QString &Key) const
{
    return {m_pages.contains(Key), GetPage(Key)};
}

void UIPageGroup::FocusOn(const QString &Key)
{
    // Without this check, an unknown key would fade out every page.
    if (!m_pages.contains(Key))
        return;
    for (const auto &[key, page] : m_pages) {
        if (key == Key)
            page->FadeIn();
        else
            page->FadeOut();
    }
}

void UIPageGroup::Clear()
{
    for (const auto &[key, page] : m_pages)
        nodeOf(page)->destroy();
    // The map holds plain pointers, so it must be emptied along with the nodes.
    m_pages.clear();
    ClearInfo();
}

void UIPageGroup::AddInfo(const QString &Text, int From, int To, int Focus,
                          std::function<void()> OnClick_LeftBTN, std::function<void()> OnClick_RightBTN)
{
    InfoCtrl::Hang(node(), InfoCtrl::Load(Text, From, To, Focus, std::move(OnClick_LeftBTN),
                                          std::move(OnClick_RightBTN)));
}

void UIPageGroup::ClearInfo() { InfoCtrl::Hang(node(), nullptr); }
