/*
 * Loads a layer onto the stage root, and puts each attractor made from a start and an end point
 * under its node.
 */
#include "pickers/ParticleCam.h"

#include "pickers/ParticleAttractorLinear.h"
#include "tree/Stage.h"
#include "tree/Templates.h"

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
