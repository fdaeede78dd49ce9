#pragma once

#include "viewer/streaming/ModuleLoader.h"

class ModelDBProcessor_V2;

// Makes the shapes of components from what this device has. Components that share a mesh share its memory.
class Shapes {
public:
    explicit Shapes(const ModelDBProcessor_V2 &store);

    QList<QImage> pictures() const { return m_pictures; } // of all materials, in the order of their numbers
    QList<ModuleLoader::Shape> of(const J_v2componets &component);

private:
    struct Look {
        QRgb color = 0xffffffff;
        int picture = 0;
    };
    struct Instance {
        std::weak_ptr<const Mesh> mesh;
        int material = 0;
    };

    std::pair<std::shared_ptr<const Mesh>, int> mesh(const QString &hash);

    QHash<int, Look> m_looks; // by the material's number
    QList<QImage> m_pictures;
    QHash<QString, Instance> m_meshes;
};
