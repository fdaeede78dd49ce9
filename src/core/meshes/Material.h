#pragma once

#include <QColor>
#include <QHash>
#include <QImage>

#include <memory>

// What a surface looks like: plain data, which the viewer draws. Things that share a material change
// together.
struct Material {
    static constexpr QColor glow{255, 235, 4}; // of what was chosen

    QString shader;
    QColor color = Qt::white; // the main one, also multiplied with the texture
    QImage texture = {};
    QHash<QString, QColor> colors = {}; // further properties of the shader, by name
    QHash<QString, float> floats = {};
};

namespace Tovrin::Utility {

std::shared_ptr<Material> CreateColorMaterial(const QColor &color, const QString &shader);
void SetAlpha(Material &material, float alpha);
QColor AddAlpha(QColor color, float delta);

} // namespace Tovrin::Utility
