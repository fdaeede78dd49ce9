#pragma once

#include "core/meshes/Material.h"

#include <QStringList>

// A material and the names of the objects that use it.
struct ColorPair {
    QStringList name;
    QColor color;
    QImage TEX;
    std::shared_ptr<Material> material;

    ColorPair() = default;
    ColorPair(const QString &name, const QColor &color, const QString &shader = "Legacy Shaders/Diffuse");
    ColorPair(const QString &name, const QImage &texture);

    void Dispose() { material.reset(); }

private:
    void addGlow() const;
};
