/*
 * Lays the photos side by side in a scroll view, each as wide as the viewer, and creates pages
 * only around the visible place. Scrolling and resizing both lead to makePages, which drops
 * distant pages and adds near ones. The end of a horizontal drag picks the next index, scrolls
 * there and updates the dots. Meanwhile a task caches the photos one after another.
 */
#include "capture/viewers/UIPhotoViewer.h"

#include "capture/viewers/UIPhoto.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/widgets/display/UIThumb.h"

UIPhotoViewer *UIPhotoViewer::Load(const QStringList &URLs)
{
    auto *viewer = UIBase::Load<UIPhotoViewer>();
    viewer->URLs = URLs;
    return viewer;
}

void UIPhotoViewer::onStart()
{
    for (qsizetype i = 0; i < URLs.size() && URLs.size() > 1; ++i) {
        Dots << UIDot::Load(i == 0);
        Dots.last()->node()->setParentNode(DotGroup);
    }
    showDots();
    if (!Dots.isEmpty()) {
        scrollView()->onBeginMove.add([this] { m_from = scrollView()->offset().x(); });
        scrollView()->OnEndDrag_Custom = [this](const PointerEvent &, ScrollRectVY::DragEnum axis) {
            if (axis == ScrollRectVY::DragEnum::Horizontal)
                swipe();
        };
    }
    scrollView()->onScroll.add([this] { makePages(); });
    onRectChange();
    start(keepPhotos());
    UIBase::onStart();
}

// Each page fills the viewer.
void UIPhotoViewer::onRectChange()
{
    scrollView()->content()->setSizeDelta({double(URLs.size()) * node()->width(), 0});
    // The offset is in pixels of the old width, so it is derived again from the index.
    scrollView()->setOffset({m_index * node()->width(), 0});
    makePages();
}

void UIPhotoViewer::makePages()
{
    const double width = node()->width();
    if (width <= 0)
        return;
    const double place = scrollView()->offset().x() / width;
    // At rest on page 2 this keeps pages 1 to 3. Halfway to page 3 it keeps 1 to 4, so both
    // visible pages have a neighbour.
    const int first = std::max(int(std::floor(place)) - 1, 0);
    const int last = std::min(int(std::ceil(place)) + 1, int(URLs.size()) - 1);
    std::erase_if(m_pages, [&](const auto &entry) {
        const auto &[page, photo] = entry;
        const bool isFar = page < first || page > last;
        if (isFar)
            photo->destroy();
        return isFar;
    });
    for (int page = first; page <= last; ++page) {
        Ref<Node> &photo = m_pages[page];
        if (!photo) {
            photo = UIPhoto::Load(URLs[page])->node();
            photo->setParentNode(scrollView()->content());
        }
        // Existing pages are placed again too, because the width may have changed.
        photo->setRectangle({0, 0}, {0, 1}, {0, 0.5}, {page * width, 0}, {width, 0});
    }
}

Task UIPhotoViewer::keepPhotos() const
{
    for (const QString &url : URLs)
        co_await TessaroUI::Utility::KeepPicture(UIThumb::Cache(), url);
}

// How far the photo was moved decides, because a finger often rolls back a little when it is lifted.
void UIPhotoViewer::swipe()
{
    constexpr double least = 0.05; // of the photo's width
    // With a width of 1000, a drag from 2000 to 2060 moves 0.06 and goes one page on; one to 2040
    // returns to the page it came from.
    const double moved = (scrollView()->offset().x() - m_from) / node()->width();
    const int step = moved > least ? 1 : moved < -least ? -1 : 0;
    m_index = std::clamp(m_index + step, 0, int(Dots.size()) - 1);
    scrollView()->scrollTo({m_index * node()->width(), 0}, {.seconds = 0.2});
    for (int i = 0; i < Dots.size(); ++i)
        Dots[i]->SetIsOn(i == m_index);
    showDots();
}

// Shows the dots around the current one. The others would be outside the screen, but the scene graph would
// keep the memory for their vertices.
void UIPhotoViewer::showDots() const
{
    constexpr int most = 15;
    // Of 40 dots, index 20 shows 13 to 27, and index 38 shows the last 15, from 25 on.
    const int first = std::clamp(m_index - most / 2, 0, std::max(int(Dots.size()) - most, 0));
    for (int i = 0; i < Dots.size(); ++i)
        Dots[i]->SetIsActive(i >= first && i < first + most);
}
