/*
 * Finds the piece that a ray meets first. Model::pick() collects the visible pieces whose boxes
 * the ray enters, sorts them by that distance and tests their triangles until the next box begins
 * beyond the best hit. With a radius of 0 it looks for surfaces, otherwise for edges near the ray,
 * which helps with thin pieces. `along` must have length 1, because passes() relies on it and
 * distances are compared with `length`.
 */
#include "viewer/render/Model.h"

#include <array>

namespace {

using Triangle = std::array<QVector3D, 3>;

// Larger than real distances, so a miss loses the comparisons without a flag of its own.
constexpr float none = std::numeric_limits<float>::max();

// Distance at which the ray enters the box, enlarged by the radius; `none` if it misses.
float enters(const Box &box, QVector3D from, QVector3D along, float length, float radius)
{
    // Narrows the stretch of the ray that is between both planes of each axis. For a box from 2 to
    // 4 on x, a radius of 0.5 and a ray from 0 along x, it is 1.5 to 4.5. A start inside the box
    // gives 0.
    float enter = 0, leave = length;
    for (int axis = 0; axis < 3; ++axis) {
        const float min = box.min[axis] - radius - from[axis], max = box.max[axis] + radius - from[axis];
        // Parallel to these planes: the ray is between them everywhere or nowhere, and a division
        // by 0 is avoided.
        if (along[axis] == 0) {
            if (min > 0 || max < 0)
                return none;
            continue;
        }
        // A ray in the negative direction meets the planes in reverse order, hence the min and max
        // below.
        const float a = min / along[axis], b = max / along[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    return enter <= leave ? enter : none;
}

// Solves for the distance and for the shares u and v of the two sides that lead to the hit point
// (Möller-Trumbore). The sign of the determinant is not checked, so both faces of a triangle
// count.
float crosses(const Triangle &triangle, QVector3D from, QVector3D along)
{
    const QVector3D one = triangle[1] - triangle[0], other = triangle[2] - triangle[0];
    const QVector3D p = QVector3D::crossProduct(along, other);
    const float determinant = QVector3D::dotProduct(one, p);
    if (std::abs(determinant) < 1e-12f)
        return none;
    const QVector3D away = from - triangle[0];
    const float u = QVector3D::dotProduct(away, p) / determinant;
    const QVector3D q = QVector3D::crossProduct(away, one);
    const float v = QVector3D::dotProduct(along, q) / determinant;
    if (u < 0 || v < 0 || u + v > 1)
        return none;
    const float distance = QVector3D::dotProduct(other, q) / determinant;
    return distance > 0 ? distance : none;
}

// Distance along the ray at which an edge of the triangle is within the radius.
float passes(const Triangle &triangle, QVector3D from, QVector3D along, float radius)
{
    float nearest = none;
    for (size_t i = 0; i < 3; ++i) {
        const QVector3D edge = triangle[(i + 1) % 3] - triangle[i], away = from - triangle[i];
        const float ee = QVector3D::dotProduct(edge, edge), ea = QVector3D::dotProduct(edge, along);
        const float aw = QVector3D::dotProduct(along, away), ew = QVector3D::dotProduct(edge, away);
        // Near 0 if edge and ray are parallel; then the edge's first corner is used. For a ray
        // from the origin along z and an edge from (1, -1, 5) to (1, 1, 5), `way` is 2 / 4 = 0.5,
        // the distance 5 and the gap 1.
        const float determinant = ee - ea * ea;
        const float way = determinant > 1e-9f ? std::clamp((ew - ea * aw) / determinant, 0.f, 1.f) : 0;
        const float distance = way * ea - aw;
        const QVector3D gap = away + along * distance - edge * way;
        if (distance > 0 && distance < nearest && gap.lengthSquared() <= radius * radius)
            nearest = distance;
    }
    return nearest;
}

} // namespace

Model::Hit Model::pick(QVector3D from, QVector3D along, float length, float radius, bool pickableOnly) const
{
    std::vector<std::pair<float, int>> met;
    for (int slot = 0; slot < int(m_pieces.size()); ++slot) {
        const Piece &piece = m_pieces[size_t(slot)];
        if (!piece.mesh || !state(slot).visible || (pickableOnly && !piece.pickable))
            continue;
        if (const float distance = enters(box(slot), from, along, length, radius); distance < none)
            met.emplace_back(distance, slot);
    }
    std::ranges::sort(met);
    // Slot -1 is returned if nothing is nearer than `length`.
    Hit best{-1, length};
    for (const auto &[entered, slot] : met) {
        // The remaining boxes begin even farther away, so none of their triangles can be nearer.
        if (entered > best.distance)
            break;
        const Piece &piece = m_pieces[size_t(slot)];
        const auto corner = [&](qsizetype index) {
            return piece.place.map(piece.mesh->vertices[piece.mesh->triangles[index]]);
        };
        for (qsizetype i = 0; i + 2 < piece.mesh->triangles.size(); i += 3) {
            const Triangle triangle{corner(i), corner(i + 1), corner(i + 2)};
            const float distance =
                radius > 0 ? passes(triangle, from, along, radius) : crosses(triangle, from, along);
            if (distance < best.distance)
                best = {slot, distance};
        }
    }
    return best;
}
