#pragma once

#include "platform/data/OrderedMap.h"
#include "shell/pages/InfoCtrl.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// A group of pages by key, one of which is visible.
class UIPageGroup : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static UIPageGroup *Load() { return UIBase::Load<UIPageGroup>(); }

    void AddChild(const QString &Key, TessaroUI::UIPage *Page); // replaces a page with the same key
    void AddChild(const QString &Key, IPage *PageLoop);         // adds a list; ignored if the key exists
    void AddChild(UIBottomButton *Button);

    bool HaveChild() const { return !m_pages.isEmpty(); }
    IPage *GetPage(const QString &Key) const { return m_pages.value(Key); }
    std::pair<bool, IPage *> FindPage(const QString &Key) const;
    void FocusOn(const QString &Key);
    void Clear(); // keeps the buttons

    // The paging bar, see InfoCtrl.
    void AddInfo(const QString &Text, int From, int To, int Focus, std::function<void()> OnClick_LeftBTN,
                 std::function<void()> OnClick_RightBTN);
    void ClearInfo();

private:
    TextMap<IPage *> m_pages;
};
