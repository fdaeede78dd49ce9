/*
 * Scatters the sparks of a template around a start point and moves them towards the target in each
 * frame. The node destroys itself when its fade ends, so the pointer from Load() must not be used
 * after that.
 */
#include "ui/helpers/ParticleAttractorLinear.h"

#include "platform/input/CanvasGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"
#include "ui/scaling/Extensions.h"

#include <QRandomGenerator>

ParticleAttractorLinear *ParticleAttractorLinear::Load(QPointF Start, QPointF End)
{
    auto *burst = Templates::load<ParticleAttractorLinear>("Particle/ParticleAttractor");
    const double spread = double(Extensions::ToPixel(24.f));
    // Between -spread and spread: a random 0 gives -spread and 0.5 gives 0.
    const auto near = [&] { return (QRandomGenerator::global()->generateDouble() - 0.5) * 2 * spread; };
    for (Node *spark : burst->node()->children())
        spark->setAnchoredPosition(Start + QPointF(near(), near()));
    burst->target = End;
    return burst;
}

void ParticleAttractorLinear::onStart()
{
    listenToFrames(true);
    // The fade fills the end of Lifetime: it waits 0.7 s and then takes 0.3 s.
    constexpr double fade = 0.3;
    node()->component<CanvasGroup>()->fade(
        0, {.seconds = fade, .delay = Lifetime - fade, .done = [this] { node()->destroy(); }});
}

void ParticleAttractorLinear::onFrame()
{
    const auto &sparks = node()->children();
    for (qsizetype i = 0; i < sparks.size(); ++i) {
        // Each spark is slightly faster than the previous one.
        const double ahead = 1 + double(i) / double(sparks.size());
        const QPointF place = sparks[i]->anchoredPosition();
        // Moves by a share of the remaining distance, so sparks slow down near the target. With
        // speed 5 and a frame of 0.02 s, the first one covers 10 %. The limit of 1 prevents
        // overshooting after a long frame.
        sparks[i]->setAnchoredPosition(place +
                                       (target - place) * std::min(1.0, speed * ahead * Clock::delta()));
    }
}
