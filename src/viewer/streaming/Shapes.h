#pragma once

#include "viewer/streaming/ModuleLoader.h"

class ModelDBProcessor_V2;

// Creates the geometry of components from cached details. Components with the same mesh share its memory.
class Shapes {
public:
    explicit Shapes(const ModelDBProcessor_V2 &store);

    QList<QImage> pictures() const { return m_pictures; } // pictures of all materials, ordered by number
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

    QHash<int, Look> m_looks; // by number of the material
    QList<QImage> m_pictures;
    QHash<QString, Instance> m_meshes;
};
