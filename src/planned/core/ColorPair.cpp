#include "planned/core/ColorPair.h"

ColorPair::ColorPair(const QString &name, const QColor &color, const QString &shader)
    : name(name), color(color), material(Tovrin::Utility::CreateColorMaterial(color, shader))
{
    addGlow();
}

ColorPair::ColorPair(const QString &name, const QImage &texture)
    : name(name), TEX(texture), material(Tovrin::Utility::CreateColorMaterial(Qt::white, "Standard"))
{
    material->texture = texture;
    addGlow();
}

void ColorPair::addGlow() const
{
    material->colors["_Glow"] = Material::glow;
    material->floats["_GlowValue"] = 0;
}
