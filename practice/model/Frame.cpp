/*
 * Builds the concrete skeleton of one storey per call: columns where two sets of grid lines cross,
 * beams between neighbouring columns and, under the lowest storey, footings with some
 * reinforcement. The grid depends only on whether the storey is underground, so columns stand
 * above each other. Repeated shapes are modelled around the origin and placed by their foot; beams
 * and slabs are modelled at their final position.
 */
#include "practice/model/Builder.h"

namespace {

constexpr float thick = 0.6f; // width of a column

// The underground lines must include those above ground unchanged, since coverBasement compares
// them exactly.
std::vector<float> lettersOf(bool underground)
{
    return underground ? std::vector<float>{-9, 0, 12, 24, 36, 45} : std::vector<float>{0, 12, 24, 36};
}

std::vector<float> numbersOf(bool underground)
{
    return underground ? std::vector<float>{-6, 0, 7, 14, 20, 26} : std::vector<float>{0, 7, 14, 20};
}

Builder::Pieces cage(float height)
{
    // The cage stays 5 cm inside the faces of the column: 0.6 / 2 - 0.05 = 0.25 from its axis.
    constexpr float half = thick / 2 - 0.05f, bar = 0.012f;
    Shape bars;
    for (const float x : {-half, 0.0f, half}) {
        for (const float z : {-half, 0.0f, half}) {
            if (x != 0 || z != 0)
                bars.tube({x, 0, z}, {x, height, z}, bar, 5);
        }
    }
    for (float y = 0.2f; y < height; y += 0.4f) {
        for (const float side : {-half, half}) {
            bars.tube({-half, y, side}, {half, y, side}, bar / 2, 4);
            bars.tube({side, y, -half}, {side, y, half}, bar / 2, 4);
        }
    }
    return {{"鋼筋", bars}};
}

// Adds a slab above the part of the basement that isn't under the house.
void coverBasement(Builder &builder, float top)
{
    const auto columns = lettersOf(true), rows = numbersOf(true);
    const auto house = lettersOf(false), depth = numbersOf(false);
    for (size_t i = 1; i < columns.size(); ++i) {
        for (size_t j = 1; j < rows.size(); ++j) {
            // The bay from -9 to 0 isn't below the house, as -9 is less than 0. Of the 5 x 5 bays,
            // 3 x 3 are skipped.
            const bool isBelowHouse = columns[i - 1] >= house.front() && columns[i] <= house.back() &&
                                      rows[j - 1] >= depth.front() && rows[j] <= depth.back();
            if (isBelowHouse)
                continue;
            const Shape slab = Shape().box({columns[i - 1], top, rows[j - 1]}, {columns[i], -0.03f, rows[j]});
            builder.add("地下室頂板", Builder::Floors, builder.solid({{"混凝土", slab}}));
        }
    }
}

} // namespace

void Builders::frame(Builder &builder, const Builder::Storey &storey)
{
    constexpr float deep = 0.5f, half = 0.175f; // size of a beam
    if (storey.isLast)
        return;
    const auto columns = lettersOf(storey.isUnderground()), rows = numbersOf(storey.isUnderground());
    const float height = storey.height - Builder::slab, top = storey.ceiling();
    const QString size = " " + QString::number(height);
    // True for the highest basement, whose top is at 0. The margin absorbs rounding in the added
    // heights.
    const bool isBelowStreet = storey.isUnderground() && storey.floor + storey.height > -0.1f;
    if (isBelowStreet)
        coverBasement(builder, top);
    // The shape depends on the height, so the name under which it is shared contains the height.
    const auto &column = builder.shared("柱" + size, [&] {
        return Builder::Pieces{
            {"混凝土", Shape().box({-thick / 2, 0, -thick / 2}, {thick / 2, height, thick / 2})}};
    });
    for (size_t i = 0; i < columns.size(); ++i) {
        for (size_t j = 0; j < rows.size(); ++j) {
            const float x = columns[i], z = rows[j];
            const QVector3D foot(x, storey.floor, z);
            builder.add("混凝土柱 600 x 600", Builder::StructuralColumns, column, foot);
            const auto addBeam = [&](const QVector3D &low, const QVector3D &high) {
                const auto beam = builder.solid({{"混凝土", Shape().box(low, high)}});
                builder.add("混凝土樑 350 x 500", Builder::StructuralFraming, beam);
            };
            if (i > 0)
                addBeam({columns[i - 1] + thick / 2, top - deep, z - half}, {x - thick / 2, top, z + half});
            if (j > 0)
                addBeam({x - half, top - deep, rows[j - 1] + thick / 2}, {x + half, top, z - thick / 2});
            if (!storey.isFirst)
                continue;
            const auto &base = builder.shared("基腳", [] {
                return Builder::Pieces{{"混凝土", Shape().box({-1.2f, -1, -1.2f}, {1.2f, -0.2f, 1.2f})}};
            });
            builder.add("獨立基腳", Builder::StructuralFoundation, base, foot);
            // In a basement with 6 x 6 columns, this picks 12 of the 36.
            if ((i + j) % 3 == 0) {
                builder.add("柱筋 8-D25", Builder::Rebar,
                            builder.shared("柱筋" + size, [&] { return cage(height); }), foot);
            }
        }
    }
}
