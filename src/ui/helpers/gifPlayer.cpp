/*
 * Plays sprites frame by frame with a timer that is set anew for each step. onStart() collects the
 * sprites by name in Data and calls Play(), which closes a finished loop and waits until the next
 * frame is due. step() then moves Frame on, shows it through SetSprite() and calls Play() again.
 */
#include "ui/helpers/gifPlayer.h"

#include "core/VYAB.h"
#include "platform/graphics/Picture.h"
#include "platform/rect/AspectRatioFitter.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

static constexpr double longestLag = 0.1; // seconds

void gifPlayer::onStart()
{
    if (ResourcesPath.isEmpty())
        return node()->destroyNow();
    const auto folder = VYAB::LoadAB(Bundle);
    for (const QString &sheet : std::as_const(ResourcesPath)) {
        for (const Sprite &sprite : folder.LoadAssetWithSubAssets<Sprite>(sheet)) {
            if (!Data.contains(sprite.name))
                Data.insert(sprite.name, sprite);
        }
    }
    // Without Pinpong, frames 0 to 3 and a Duration of 2 give a TimeStep of 0.5 and an FCount of
    // 3: the first loop steps to 1, 2 and 3, later ones go from 0 to 3.
    const int frames = (EndFrame - StartFrame + 1) * (Pinpong ? 2 : 1);
    TimeStep = Duration / float(frames);
    FCount = frames - 1;
    Frame = StartFrame;
    m_due = Clock::time();
    Play();
}

// The timer's handler calls step() on this object, so it mustn't outlive it.
void gifPlayer::onDestroy() { Tweens::kill(node(), "frame"); }

void gifPlayer::Play()
{
    if (Format.isEmpty()) {
        Frame = StartFrame;
        return;
    }
    if (FCount == 0) {
        --LoopCount;
        FCount = EndFrame - StartFrame + 1;
        if (OnComplete)
            OnComplete();
    }
    // Tested after OnComplete, which can therefore still raise LoopCount to go on. At 0 no new
    // timer is set, which ends the animation.
    if (LoopCount == 0)
        return;
    // Frames that are late are skipped, so that the animation keeps its speed. After a longer delay it
    // continues where it was.
    m_due = std::max(m_due + double(TimeStep), Clock::time() - longestLag);
    // After a delay of a second, m_due is 0.1 seconds ago; with a TimeStep of 0.04, three steps
    // follow at once before the next wait. A TimeStep of 0 has to use the timer, or step() and
    // Play() would call each other without a pause.
    if (const double wait = m_due - Clock::time(); wait > 0 || TimeStep <= 0)
        Tweens::run(node(), "frame",
                    {.seconds = std::max(wait, 0.0), .endless = LoopCount < 0, .done = [this] { step(); }},
                    {});
    else
        step();
}

void gifPlayer::step()
{
    Frame += Dir;
    // With frames 0 to 3, reaching 4 turns the direction and continues at 2, so that 3 isn't shown
    // twice in a row.
    if (Pinpong && Frame > EndFrame) {
        Dir = -Dir;
        Frame = EndFrame - 1;
    } else if (Pinpong && Frame < StartFrame) {
        Dir = -Dir;
        Frame = StartFrame + 1;
    } else if (Frame > EndFrame) {
        Frame = StartFrame;
    }
    SetSprite(Frame);
    --FCount;
    Play();
}

void gifPlayer::SetSprite(int frame)
{
    // Frame 7 becomes "00007", so a Format of "walk_{0}" finds "walk_00007".
    const QString number = QStringLiteral("%1").arg(frame, 5, 10, QChar('0'));
    const Sprite sprite = Data.value(QString(Format).replace("{0}", number));
    Node *image = node()->children().value(0);
    Picture *picture = image ? Graphics::picture(image) : nullptr;
    // A missing sprite leaves the last one visible, and OnUpdate isn't called for that frame.
    if (!sprite || !picture)
        return;
    picture->setSprite(sprite);
    picture->setColor(Qt::white);
    if (auto *fitter = image->component<AspectRatioFitter>())
        fitter->setAspectRatio(sprite.size().width() / sprite.size().height());
    else
        image->setSizeDelta({sprite.size().width(), sprite.size().height()});
    image->setPivot(sprite.pivot);
    image->setLocalScale({Scale, Scale, 1});
    image->setAnchoredPosition({});
    if (OnUpdate)
        OnUpdate(frame);
}
