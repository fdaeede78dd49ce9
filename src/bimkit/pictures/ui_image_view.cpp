/*
 * Keeps a scrollbar handle in step with a sideways scrolling view. After onStart, scrolling and
 * width changes of the content or the view all lead to placeHandle, which recomputes everything
 * from the current sizes.
 */
#include "bimkit/pictures/ui_image_view.h"

#include "platform/input/ScrollView.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

// The bar must have at least one child, and the handle must be the first.
Node *ui_image_view::handle() const { return m_scrollbar->children().constFirst(); }
QColor ui_image_view::BackgroundColor() const { return Graphics::color(m_view); }
void ui_image_view::SetBackgroundColor(const QColor &color) { Graphics::setColor(m_view, color); }
QColor ui_image_view::ScrollbarColor() const { return Graphics::color(m_scrollbar); }
void ui_image_view::SetScrollbarColor(const QColor &color) { Graphics::setColor(m_scrollbar, color); }
QColor ui_image_view::HandleColor() const { return Graphics::color(handle()); }
void ui_image_view::SetHandleColor(const QColor &color) { Graphics::setColor(handle(), color); }

void ui_image_view::onStart()
{
    ui_image_view_action::onStart();
    auto *scroll = m_view->component<ScrollView>();
    scroll->onScroll.add([this] { placeHandle(); });
    connect(scroll->content(), &QQuickItem::widthChanged, this, &ui_image_view::placeHandle);
    connect(m_view, &QQuickItem::widthChanged, this, &ui_image_view::placeHandle);
    placeHandle();
}

void ui_image_view::placeHandle() const
{
    const auto *scroll = m_view->component<ScrollView>();
    // Content narrower than the view counts as the view's width, so the handle never exceeds the
    // bar.
    const double whole = std::max(scroll->content()->width(), m_view->width());
    const double part = whole > 0 ? m_view->width() / whole : 1;
    // A view of 300 over content of 1200 gives a part of 0.25; scrolled halfway, the handle spans
    // 0.375 to 0.625. The clamp keeps it on the bar when the position leaves 0 to 1.
    const double begin = std::clamp(scroll->normalizedPosition().x(), 0.0, 1.0) * (1 - part);
    handle()->setAnchorMin({begin, 0});
    handle()->setAnchorMax({begin + part, 1});
    // The bar is switched off when the whole content fits.
    m_scrollbar->setActive(part < 1);
}
