/*
 * Drives the spinner of a pull-to-refresh view. Each scroll event fades and moves the spinner by
 * the length of the pull, and a full pull starts its animation. When the movement ends,
 * PlayLoading() takes the running animation as the sign of a full pull. From then on m_loading
 * keeps the spinner turning, until StopLoading() resets it.
 */
#include "ui/widgets/SpinnerHelper.h"

#include "core/VYAB.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Tweens.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/UILoadingPanel.h"

static const QString turning = "turning";

int SpinnerHelper::D()
{
    static const int pixels = Extensions::ToPixel(93, true, 9, false);
    return pixels;
}

void SpinnerHelper::INIT(Node *view, std::function<void()> OnLoading)
{
    auto *spinner = view->component<SpinnerHelper>();
    if (!spinner)
        spinner = view->add<SpinnerHelper>();
    spinner->OnLoading = std::move(OnLoading);
}

void SpinnerHelper::onCreate()
{
    m_view = node()->component<ScrollView>();
    m_spinner = VYAB::LoadAB(VYAB::_tessaroui).LoadAsset<Node *>("Spinner");
    m_spinner->setParentNode(node());
    m_view->onScroll.add([this] { follow(); });
    m_view->onEndMove.add([this] { PlayLoading(); });
}

bool SpinnerHelper::IsPlay() const { return Tweens::running(picture(), turning); }

void SpinnerHelper::PlayAnim()
{
    constexpr int steps = 12; // a turn
    // The way from 0 to 1 is cut into 12 jumps of 30 degrees, 0.1 seconds each. At 0.3, floor(3.6)
    // is 3, so the angle is begin - 90.
    Tweens::run(picture(), turning, {.seconds = steps * 0.1, .ease = QEasingCurve::Linear, .loops = -1},
                [picture = picture(), begin = picture()->angle()](double way) {
                    picture->setAngle(begin - std::floor(steps * way) * 360 / steps);
                });
}

void SpinnerHelper::StopAnim() { Tweens::kill(picture(), turning); }

void SpinnerHelper::follow()
{
    // The offset is negative during a pull. If D() were 90, an offset of -45 would give 0.5, and
    // -120 would be clamped to 1.
    const double pulled = std::clamp(-m_view->offset().y() / D(), 0.0, 1.0);
    m_spinner->component<CanvasGroup>()->setAlpha(pulled);
    m_spinner->setAnchoredPosition({0, -D() * pulled});
    if (pulled == 1 && !IsPlay())
        PlayAnim();
    else if (pulled < 1 && !m_loading)
        StopAnim();
    if (pulled > 0)
        m_spinner->setSiblingIndex(0); // behind the content
}

void SpinnerHelper::PlayLoading()
{
    // The order matters: m_loading is only set if the spinner is turning. If it was set already,
    // the refresh isn't started twice.
    if (!IsPlay() || std::exchange(m_loading, true))
        return;
    m_view->setRoomAbove(D());
    if (OnLoading)
        OnLoading();
}

void SpinnerHelper::StopLoading()
{
    m_loading = false;
    StopAnim();
    m_view->setRoomAbove(0); // also fades out the spinner
    UILoadingPanel::KillSelf();
}
