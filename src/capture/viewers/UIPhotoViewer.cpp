#include "capture/viewers/UIPhotoViewer.h"

#include "capture/viewers/UIPhoto.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/tree/Tweens.h"

UIPhotoViewer *UIPhotoViewer::Load(const QStringList &URLs)
{
    auto *viewer = UIBase::Load<UIPhotoViewer>();
    viewer->URLs = URLs;
    return viewer;
}

void UIPhotoViewer::onStart()
{
    for (const QString &url : std::as_const(URLs)) {
        UIPhoto::Load(url)->node()->setParentNode(scrollView()->content());
        if (URLs.size() < 2)
            break;
        Dots << UIDot::Load(Dots.isEmpty());
        Dots.last()->node()->setParentNode(DotGroup);
    }
    if (!Dots.isEmpty())
        scrollView()->OnEndDrag_Custom = [this](const PointerEvent &event, ScrollRectVY::DragEnum axis) {
            if (axis == ScrollRectVY::DragEnum::Horizontal)
                swipe(event.delta.x() < 0);
        };
    onRectChange();
    UIBase::onStart();
}

// Each page fills the viewer.
void UIPhotoViewer::onRectChange()
{
    Node *pages = scrollView()->content();
    pages->component<GridLayoutGroup>()->setCellSize(node()->size());
    scrollView()->setOffset({m_index * node()->width(), 0});
}

void UIPhotoViewer::swipe(bool forward)
{
    m_index = std::clamp(m_index + (forward ? 1 : -1), 0, int(Dots.size()) - 1);
    scrollView()->scrollTo({m_index * node()->width(), 0}, {.seconds = 0.2});
    for (int i = 0; i < Dots.size(); ++i)
        Dots[i]->SetIsOn(i == m_index);
}
