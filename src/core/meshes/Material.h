#pragma once

#include <QColor>
#include <QHash>
#include <QImage>

#include <memory>

// The look of a surface, for the 3D viewer. Objects that share a material change together.
struct Material {
    static constexpr QColor glow{255, 235, 4}; // colour of selected objects

    QString shader;
    QColor color = Qt::white; // also multiplied with the texture
    QImage texture = {};
    QHash<QString, QColor> colors = {}; // further properties of the shader, by name
    QHash<QString, float> floats = {};
};

namespace Tovrin::Utility {

std::shared_ptr<Material> CreateColorMaterial(const QColor &color, const QString &shader);
void SetAlpha(Material &material, float alpha);
QColor AddAlpha(QColor color, float delta);

} // namespace Tovrin::Utility
