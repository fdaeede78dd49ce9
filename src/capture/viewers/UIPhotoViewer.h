#pragma once

#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/display/UIDot.h"
#include "ui/widgets/scroll/ScrollRectVY.h"

// Shows the photos of a record one at a time, with swiping. A tap opens the photo on the full screen. Only
// the current photo and its neighbours are in memory.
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
    void swipe(); // at the end of a drag
    void showDots() const;
    void makePages();
    Task keepPhotos() const; // caches all photos for offline use

    QStringList URLs;
    std::map<int, Ref<Node>> m_pages;
    QList<UIDot *> Dots; // empty for a single photo
    Node *DotGroup = nullptr;
    int m_index = 0;
    double m_from = 0; // the scroll offset at the start of a drag
};
