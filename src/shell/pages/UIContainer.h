#pragma once

#include "ui/widgets/TessaroUIBase.h"

class UIPages;
class UIStatusButtonGroup;
namespace TessaroUI {
class UIBox;
}

// The root of all pages in a home scene. There is one at a time.
class UIContainer : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *viewer0RT MEMBER m_viewer0RT)
    Q_PROPERTY(Node *viewer1RT MEMBER m_viewer1RT)
    Q_PROPERTY(Node *viewer2RT MEMBER m_viewer2RT)
    Q_PROPERTY(Node *statusBarContentRT MEMBER m_statusBarContentRT)

public:
    static inline Ref<UIContainer> Instance;

    void AddChildToViewer0(const TessaroUI::UIBox *Child); // above the pages
    void AddChildToViewer1(const TessaroUI::UIBox *Child); // below them
    void AddChildToViewer2(const UIPages *Child);
    void AddStatusGroup(const UIStatusButtonGroup *Child);

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    Node *m_viewer0RT = nullptr;
    Node *m_viewer1RT = nullptr;
    Node *m_viewer2RT = nullptr;
    Node *m_statusBarContentRT = nullptr;
};
