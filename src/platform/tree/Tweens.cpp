/*
 * Changes nodes over time, frame by frame. Each run() adds an entry to one shared list, and
 * runAll(), which is handed to the clock at start-up, advances the entries and then erases those
 * that have ended. Killing or completing a tween only marks it, so its entry stays in the list
 * until the next runAll().
 */
#include "platform/tree/Tweens.h"

#include "platform/device/Device.h"
#include "platform/time/Clock.h"
#include "platform/time/Guard.h"
#include "platform/tree/Node.h"

#include <memory>
#include <optional>
#include <vector>

namespace {

struct Tween {
    Ref<Node> target;
    QString property;
    Motion motion;
    QEasingCurve curve;
    std::function<void(double)> apply;
    double elapsed = 0;
    bool ended = false;

    bool matches(const Node *node, const QString &name) const
    {
        // An empty name matches each property of the node, also the unnamed tweens of after().
        return !ended && target && target == node && (name.isEmpty() || name == property);
    }

    bool rests() const { return (motion.loops < 0 || motion.endless) && Device::paused(); }

    void show(double way) const
    {
        if (apply)
            guarded("A tween", [&] { apply(curve.valueForProgress(way)); });
    }

    void complete()
    {
        // Set before the callbacks run, so that one which kills or completes the same property no
        // longer finds this tween.
        ended = true;
        // With yoyo, an even number of loops ends where it began: 2 loops finish at 0, 3 at 1.
        show(motion.yoyo && motion.loops % 2 == 0 ? 0 : 1);
        if (motion.done)
            guarded("A tween's end", motion.done);
    }

    void advance(double delta)
    {
        elapsed += delta;
        const double played = elapsed - motion.delay;
        if (played < 0)
            return;
        // Without a duration, one round counts as played at once. With 2 seconds, a delay of 1 and
        // 3 loops, 3.5 elapsed seconds make 1.25 rounds: way is 0.25, or 0.75 with yoyo, as round
        // 1 runs backwards.
        const double rounds = motion.seconds > 0 ? played / motion.seconds : 1;
        if (motion.loops >= 0 && rounds >= motion.loops)
            return complete();
        const double round = std::floor(rounds);
        const double way = rounds - round;
        show(motion.yoyo && std::fmod(round, 2) == 1 ? 1 - way : way);
    }
};

std::vector<std::shared_ptr<Tween>> tweens;

void runAll()
{
    // Loops over a copy, because a callback may start a tween, which can reallocate the list.
    for (const auto &tween : std::vector(tweens)) {
        if (tween->ended || !tween->target)
            tween->ended = true;
        else if (!tween->rests())
            tween->advance(Clock::delta());
    }
    std::erase_if(tweens, [](const auto &tween) { return tween->ended; });
}

const bool tweensGiven = Clock::give(Clock::RunningTweens, {.run = runAll, .due = Tweens::due});

} // namespace

void Tweens::run(Node *target, const QString &property, Motion motion, std::function<void(double)> apply)
{
    if (!property.isEmpty())
        kill(target, property);
    const QEasingCurve curve(motion.ease);
    tweens.push_back(
        std::make_shared<Tween>(Tween{target, property, std::move(motion), curve, std::move(apply)}));
    Clock::wake();
}

void Tweens::move(Node *node, QPointF to, Motion motion)
{
    run(node, "position", std::move(motion), [node, to, from = std::optional<QPointF>()](double way) mutable {
        // Read at the first call, thus after the delay, so that the movement starts where the node
        // is by then.
        from = from.value_or(node->anchoredPosition());
        node->setAnchoredPosition(*from + (to - *from) * way);
    });
}

void Tweens::scale(Node *node, double to, Motion motion)
{
    run(node, "scale", std::move(motion), [node, to, from = std::optional<double>()](double way) mutable {
        from = from.value_or(node->localScale().x());
        const float scale = float(*from + (to - *from) * way);
        node->setLocalScale({scale, scale, 1});
    });
}

void Tweens::turn(Node *node, double to, Motion motion)
{
    run(node, "angle", std::move(motion), [node, to, from = std::optional<double>()](double way) mutable {
        from = from.value_or(node->angle());
        node->setAngle(*from + (to - *from) * way);
    });
}

void Tweens::after(Node *node, double seconds, std::function<void()> call)
{
    // Without a property, run() replaces no earlier call, and only kill() or complete() without a
    // name reaches this one.
    run(node, {}, {.seconds = seconds, .done = std::move(call)}, {});
}

void Tweens::kill(const Node *target, const QString &property)
{
    for (const auto &tween : tweens) {
        if (tween->matches(target, property))
            tween->ended = true;
    }
}

void Tweens::complete(const Node *target, const QString &property)
{
    for (const auto &tween : std::vector(tweens)) {
        if (tween->matches(target, property))
            tween->complete();
    }
}

bool Tweens::running(const Node *target, const QString &property)
{
    return std::ranges::any_of(tweens, [&](const auto &tween) { return tween->matches(target, property); });
}

bool Tweens::due()
{
    return std::ranges::any_of(tweens, [](const auto &tween) { return !tween->ended && !tween->rests(); });
}
