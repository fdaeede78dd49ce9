/*
 * Attaches the layer to the stage's root and each burst to the layer. Bursts need no cleanup here,
 * as they destroy themselves.
 */
#include "ui/helpers/ParticleCam.h"

#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/ParticleAttractorLinear.h"

ParticleCam *ParticleCam::Load()
{
    auto *layer = Templates::load<ParticleCam>("Particle/ParticleCam");
    layer->node()->setParentNode(Stage::root());
    return layer;
}

void ParticleCam::Add(QPointF Start, QPointF End)
{
    ParticleAttractorLinear::Load(Start, End)->node()->setParentNode(node());
}
