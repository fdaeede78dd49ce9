#include "planned/ui/WaitingPanel.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/scaling/Extensions.h"

#include <QTextBoundaryFinder>

using Welmar::Utility::DestroyImmediateAllChild;

WaitingPanel *WaitingPanel::Load(const QString &Title, ModeEnum Mode)
{
    if (s_instance)
        return s_instance.get();
    auto *panel = Templates::load<WaitingPanel>("Welmar/WaitingPanel");
    s_instance = panel;
    panel->node()->setParentNode(Stage::root());
    panel->m_mode = Mode;
    if (Mode == ModeEnum::Title) {
        panel->m_infoArea->setActive(false);
        panel->LoginRT->setRectangle({0.5, 0.5}, {0.5, 0.5}, {0.5, 0.5}, {}, {});
    }
    panel->SetText(Title);
    return panel;
}

void WaitingPanel::SetOpen(bool open)
{
    if (std::exchange(m_open, open) == open)
        return;
    auto *group = node()->component<CanvasGroup>();
    group->setBlocksRaycasts(open);
    group->fade(open, {.seconds = 0.25, .done = [this] {
                           if (m_open)
                               return;
                           node()->destroyNow();
                           if (OnComplete_Close)
                               OnComplete_Close();
                       }});
    if (!open)
        return;
    DestroyImmediateAllChild(ContentRT);
    if (!m_layout.running())
        hop();
}

void WaitingPanel::SetText(const QString &text)
{
    if (std::exchange(m_text, text) == text)
        return;
    m_layout.stop();
    DestroyImmediateAllChild(LoginRT);
    DestroyImmediateAllChild(ContentRT);
    m_layout = start(layOut());
}

// Adds one letter per frame, because the width of a letter is only known after its layout.
Task WaitingPanel::layOut()
{
    auto *group = LoginRT->component<CanvasGroup>();
    group->setAlpha(0);
    double width = 0;
    QTextBoundaryFinder letters(QTextBoundaryFinder::Grapheme, m_text);
    for (qsizetype from = 0, to = letters.toNextBoundary(); to > 0; to = letters.toNextBoundary()) {
        Node *letter = Templates::load("Welmar/WaitingPanel/Character");
        letter->setParentNode(LoginRT);
        Graphics::setText(letter, m_text.mid(from, to - from));
        letter->setAnchoredPosition({width, 0});
        from = to;
        co_await endOfFrame();
        width += letter->width();
    }
    LoginRT->setSizeDelta({width, LoginRT->height()});
    onRectChange();
    group->setAlpha(1);
    hop();
}

// Shrinks a title that is too long for the screen.
void WaitingPanel::onRectChange()
{
    constexpr double room = 0.9;
    const double width = std::max(LoginRT->width(), 1.0);
    const float scale = float(std::min(room * node()->width() / width, 1.0));
    LoginRT->setLocalScale({scale, scale, 1});
}

void WaitingPanel::hop()
{
    const QList<Node *> &letters = LoginRT->children();
    if (!m_open || letters.isEmpty())
        return;
    const double height = Extensions::ToPixel(20);
    for (int i = 0; i < letters.size(); ++i) {
        Node *letter = letters[i];
        Motion motion{.seconds = double(AnimTime),
                      .ease = QEasingCurve::InOutSine,
                      .delay = double(AnimTime) * i,
                      .endless = true};
        if (letter == letters.last())
            motion.done = [this] { hop(); };
        Tweens::run(letter, "hop", motion, [=](double way) {
            letter->setAnchoredPosition({letter->anchoredPosition().x(), 4 * height * way * (1 - way)});
        });
    }
}

void WaitingPanel::AddInfo(const QString &Info, const std::optional<QColor> &Color)
{
    if (m_mode == ModeEnum::Title)
        return;
    Node *line = Templates::load("Welmar/WaitingPanel/Info");
    line->setParentNode(ContentRT, 0);
    Graphics::setText(line->child("Text"), Info);
    if (!Color)
        return;
    for (const Node *part : line->children())
        Graphics::setColor(part, *Color);
}

void WaitingPanel::SupportCloseButton(const std::function<void()> &OnClick)
{
    if (std::exchange(m_hasCloseButton, true))
        return;
    Node *button = Templates::load("_tessaroui/CloseButton");
    button->setParentNode(node());
    button->component<Button>()->onClick.add([this, OnClick] {
        if (OnClick)
            OnClick();
        node()->destroyNow();
    });
}

void WaitingPanel::DestroySelf(float Delay)
{
    m_leaving.stop();
    if (Delay >= 0)
        m_leaving = start(leave(double(Delay)));
}

Task WaitingPanel::leave(double delay)
{
    co_await seconds(delay);
    node()->destroy();
}
