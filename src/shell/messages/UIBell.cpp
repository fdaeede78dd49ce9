/*
 * Shows the unread count on the bells and swings their icons while something is unread. Dingdong()
 * reads the count once from PushController and hands it to On() or Off() of each bell, and both
 * end in showBadge(). The bells store no count, so a change shows after the next Dingdong().
 */
#include "shell/messages/UIBell.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Living.h"
#include "platform/tree/Tweens.h"
#include "shell/messages/PushController.h"
#include "shell/messages/UIBellContentPanel.h"
#include "ui/helpers/TessaroUIUtility.h"

#include <QRandomGenerator>
#include <QtMath>

namespace {

constexpr double badgeSeconds = 0.3;
constexpr double shakeSeconds = 2.2;
constexpr int swings = 22;
constexpr double strength = 90;   // degrees
constexpr double randomness = 45; // degrees

} // namespace

void UIBell::onCreate()
{
    BellRT = node()->child("Icon");
    NumRT = node()->child("Num");
    node()->component<Button>()->onClick.add(
        [this] { UIBellContentPanel::Load(TessaroUI::Utility::FindCanvasRoot(node())); });
}

void UIBell::Dingdong()
{
    const int count = PushController::GetUnreadCount();
    for (const auto &bell : Living::all<UIBell>()) {
        if (bell && count > 0)
            bell->On(count);
        else if (bell)
            bell->Off();
    }
}

void UIBell::On(int Num)
{
    showBadge(Num);
    QList<double> strengths;
    // One more strength than swings, because the last step has way = 1 and reads index 22. Each
    // lies between 90 * cos(45°), about 64, and 90 degrees.
    for (int swing = 0; swing <= swings; ++swing)
        strengths << strength *
                         qCos(qDegreesToRadians(randomness * QRandomGenerator::global()->generateDouble()));
    BellRT->setAngle(0);
    Tweens::run(BellRT, "angle", {.seconds = shakeSeconds, .ease = QEasingCurve::Linear},
                [bell = BellRT, strengths](double way) {
                    // The sine is 0 where the next strength takes over, so the angle doesn't jump.
                    // At way = 0.25 it is strengths[5] * 0.75 * -1.
                    bell->setAngle(strengths[int(way * swings)] * (1 - way) * qSin(M_PI * way * swings));
                });
}

void UIBell::Off() { showBadge(0); }

void UIBell::showBadge(int number)
{
    const bool shown = number > 0;
    Graphics::setText(NumRT->children().first(), QString::number(number));
    NumRT->component<CanvasGroup>()->fade(shown, {.seconds = badgeSeconds});
    Tweens::scale(NumRT, shown,
                  {.seconds = badgeSeconds, .ease = shown ? QEasingCurve::OutBack : QEasingCurve::InBack});
}
