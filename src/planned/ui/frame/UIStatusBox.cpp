#include "planned/ui/frame/UIStatusBox.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"

// Positions of titles, relative to the width of the box. `step` is the distance between two titles.
constexpr double outside = -0.5, back = 0, middle = 0.5, right = 1, step = 0.5;

static const QString sliding = "titles";

static void placeTitle(Node *title, double place)
{
    const QPointF anchor(place, 0.5);
    title->setRectangle(anchor, anchor, anchor, {}, title->sizeDelta());
    const float scale = float(std::clamp(place / middle, 0.0, 1.0) * 0.4 + 0.6);
    title->setLocalScale({scale, scale, 1});
    title->component<CanvasGroup>()->setAlpha(place < back ? 1 - place / outside
                                                           : std::min(2 - 2 * place, 1.0));
}

void UIStatusBox::LoadStatusWithoutAnim(const QString &StatusTXT, const QString &BackTXT)
{
    finishSlide();
    for (Node *title : std::exchange(m_titles, {}))
        title->destroyNow();
    if (!BackTXT.isEmpty())
        m_titles << makeTitle(BackTXT);
    m_titles << makeTitle(StatusTXT);
    place(middle);
}

void UIStatusBox::LoadStatusNewPage(const QString &StatusTXT)
{
    finishSlide();
    m_titles << makeTitle(StatusTXT);
    slide(right, middle, [this] {
        if (m_titles.size() > 2)
            m_titles.takeFirst()->destroyNow();
    });
}

void UIStatusBox::LoadBack(const QString &BackTXT)
{
    finishSlide();
    if (m_titles.size() < 2)
        return;
    if (!BackTXT.isEmpty())
        m_titles.prepend(makeTitle(BackTXT));
    slide(middle, right, [this] { m_titles.takeLast()->destroyNow(); });
}

void UIStatusBox::LoadBack_WithoutAnim(const QString &BackTXT)
{
    LoadBack(BackTXT);
    finishSlide();
}

Node *UIStatusBox::makeTitle(const QString &text)
{
    Node *title = Templates::load("UI/UIStatusBox/Title");
    Graphics::setText(title, text);
    title->setParentNode(node());
    return title;
}

void UIStatusBox::slide(double from, double to, std::function<void()> done)
{
    const auto shield = [this](bool on) {
        if (g_UIMain)
            g_UIMain->SetShield(on);
    };
    shield(true);
    place(from);
    Tweens::run(node(), sliding,
                {.seconds = 0.3,
                 .done =
                     [done = std::move(done), shield] {
                         done();
                         shield(false);
                     }},
                [this, from, to](double way) { place(from + (to - from) * way); });
}

void UIStatusBox::finishSlide() { Tweens::complete(node(), sliding); }

void UIStatusBox::place(double last) const
{
    for (auto title = m_titles.crbegin(); title != m_titles.crend(); ++title, last -= step)
        placeTitle(*title, last);
}
