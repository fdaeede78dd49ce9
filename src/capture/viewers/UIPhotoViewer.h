#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/display/UIDot.h"
#include "ui/widgets/scroll/ScrollRectVY.h"

// The photos of a record, one at a time, to be swiped through. A tap shows one over the whole screen. Only
// the one that is seen and those beside it are in memory.
class UIPhotoViewer : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *dotGroup MEMBER DotGroup)

public:
    static UIPhotoViewer *Load(const QStringList &URLs);

protected:
    void onStart() override;
    void onRectChange() override;

private:
    ScrollRectVY *scrollView() const { return node()->component<ScrollRectVY>(); }
    void swipe(bool forward);
    void makePages();
    Task keepPhotos() const; // for the time without a signal

    QStringList URLs;
    std::map<int, Ref<Node>> m_pages;
    QList<UIDot *> Dots; // none for a single photo
    Node *DotGroup = nullptr;
    int m_index = 0;
};
