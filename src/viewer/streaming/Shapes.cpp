/*
 * Turns the cached details of a component into positioned meshes with a color and a picture. The
 * constructor numbers the pictures of all materials once, and of() combines these looks with the
 * meshes that mesh() decodes or shares.
 */
#include "viewer/streaming/Shapes.h"

#include "core/meshes/Material.h"
#include "viewer/records/ToMesh.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelDBProcessor_V2.h"

Shapes::Shapes(const ModelDBProcessor_V2 &store)
{
    constexpr int most = 255; // limited by the type of a picture's number
    for (auto entry = store.Materials.cbegin(); entry != store.Materials.cend(); ++entry) {
        const auto &[number, material] = std::pair(entry.key(), entry.value());
        Look look{material->color.rgba(), 0};
        if (!material->texture.isNull() && m_pictures.size() < most) {
            m_pictures << material->texture;
            // Numbers start at 1, as 0 means no picture. Materials beyond the limit keep only
            // their color.
            look.picture = int(m_pictures.size());
        }
        m_looks.insert(number, look);
    }
}

std::pair<std::shared_ptr<const Mesh>, int> Shapes::mesh(const QString &hash)
{
    Instance &instance = m_meshes[hash];
    // The cache doesn't keep meshes alive: once no component uses one, it is decoded again.
    if (const auto known = instance.mesh.lock())
        return {known, instance.material};
    const auto stored = J_Extensions::GetMesh(hash);
    if (!stored)
        return {};
    auto decoded = ToMesh(*stored);
    if (!decoded || decoded->triangles.isEmpty())
        return {};
    const std::shared_ptr<const Mesh> mesh = std::make_shared<Mesh>(std::move(*decoded));
    instance = {mesh, stored->mesh.MaterialElementId};
    return {mesh, instance.material};
}

// The meshes of a group are relative to its centroid.
static QMatrix4x4 placeOf(const J_v2Mesh &group)
{
    // A rotation can't mirror. For a negative determinant, Y and Z are negated twice and stay as
    // given, while X, derived from both, is negated once by the scale.
    const float side = group.transform.Determinant < 0 ? -1 : 1;
    QMatrix4x4 place;
    place.translate(group.transform.Origin);
    place.rotate(QQuaternion::fromDirection(QVector3D(group.transform.BasisZ) * side,
                                            QVector3D(group.transform.BasisY) * side));
    place.scale(group.transform.Scale * side);
    // Applied to the vertices first: without rotation, 1 with centroid 3, scale 2 and origin 10
    // becomes 10 + 2 * (1 + 3) = 18.
    place.translate(group.Centroid);
    return place;
}

QList<ModuleLoader::Shape> Shapes::of(const J_v2componets &component)
{
    QList<ModuleLoader::Shape> shapes;
    for (const J_v2Mesh &group : component.V2ComponentsExtra->meshes) {
        const QMatrix4x4 place = placeOf(group);
        for (const QString &hash : group.Meshes) {
            const auto [mesh, material] = this->mesh(hash);
            if (!mesh)
                continue;
            const Look look = m_looks.value(material);
            shapes.append({mesh, place, look.color, look.picture});
        }
    }
    return shapes;
}
