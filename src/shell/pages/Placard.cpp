#include "shell/pages/Placard.h"

#include "platform/tree/Node.h"

void Placard::onCreate()
{
    m_listener = Floating::onChange().add([this] { start(place()); });
}

void Placard::onDestroy() { Floating::onChange().remove(m_listener); }

Task Placard::place()
{
    co_await endOfFrame(); // what floats has its place then
    const double covered =
        m_text->y() + m_text->height() - Floating::freeHeight(node()->parentNode(), node());
    node()->setAnchoredPosition({0, std::clamp(covered, 0.0, m_icon->y())});
}
