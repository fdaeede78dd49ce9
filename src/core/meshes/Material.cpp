/*
 * Creates plain coloured materials and changes opacity, either to a value or by a step.
 */
#include "core/meshes/Material.h"

std::shared_ptr<Material> Tovrin::Utility::CreateColorMaterial(const QColor &color, const QString &shader)
{
    return std::make_shared<Material>(Material{shader, color});
}

void Tovrin::Utility::SetAlpha(Material &material, float alpha) { material.color.setAlphaF(alpha); }

QColor Tovrin::Utility::AddAlpha(QColor color, float delta)
{
    // An alpha of 0.8 with a delta of 0.5 gives 1.
    color.setAlphaF(std::clamp(color.alphaF() + delta, 0.0f, 1.0f));
    return color;
}
