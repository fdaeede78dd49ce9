/*
 * Stores the pieces in numbered slots, groups them into cells and rebuilds the changed cells in
 * portions of time. A slot is the common index into the pieces, boxes, states and cell numbers,
 * and it is reused after remove(). To change a piece's place or layer, leave() must come first and
 * enter() last, since enter() derives the cell from the new values. Both mark their cell as dirty
 * for bake(). States take a separate path through m_change and need no rebuilding.
 */
#include "viewer/render/Model.h"

#include "viewer/render/BakedCell.h"

#include <QElapsedTimer>

Box Model::measure(const Piece &piece) const
{
    Box box;
    for (const QVector3D &vertex : piece.mesh->vertices)
        box.add(piece.place.map(vertex));
    return box;
}

int Model::add(Piece piece)
{
    int slot = int(m_pieces.size());
    // The four arrays grow together, so that a slot is valid in each of them.
    if (m_free.empty()) {
        m_pieces.emplace_back();
        m_boxes.emplace_back();
        m_states.emplace_back();
        m_cellOf.push_back(-1);
    } else {
        slot = m_free.back();
        m_free.pop_back();
    }
    m_boxes[size_t(slot)] = measure(piece);
    m_pieces[size_t(slot)] = std::move(piece);
    enter(slot);
    setState(slot, {});
    return slot;
}

// The slot must be in use. Removing it twice would put it into m_free twice and later give it to
// two pieces.
void Model::remove(int slot)
{
    leave(slot);
    setState(slot, {.visible = 0});
    m_pieces[size_t(slot)] = {};
    m_boxes[size_t(slot)] = {};
    m_free.push_back(slot);
}

void Model::clear()
{
    for (int slot = 0; slot < int(m_pieces.size()); ++slot) {
        // A free slot has no mesh, so it is not released again.
        if (m_pieces[size_t(slot)].mesh)
            remove(slot);
    }
}

void Model::place(int slot, const QMatrix4x4 &place)
{
    Piece &piece = m_pieces[size_t(slot)];
    leave(slot);
    piece.place = place;
    m_boxes[size_t(slot)] = measure(piece);
    enter(slot);
}

void Model::setLayer(int slot, Layer layer)
{
    Piece &piece = m_pieces[size_t(slot)];
    if (piece.layer == layer)
        return;
    leave(slot);
    piece.layer = layer;
    enter(slot);
}

void Model::setState(int slot, PieceState state)
{
    PieceState &stored = m_states[size_t(slot)];
    // Adds 1 if the piece starts to glow, subtracts 1 if it stops, and otherwise adds 0.
    m_glowing += (state.glow != PieceState::Dark) - (stored.glow != PieceState::Dark);
    stored = state;
    // A second change before takeChange() makes the slot -1, even if it concerns the same slot.
    m_change = {m_change.any ? -1 : slot, true};
}

void Model::enter(int slot)
{
    constexpr float side = 12, farthest = 1e6; // size of a cell in metres, and the largest index of a cell
    const Piece &piece = m_pieces[size_t(slot)];
    const QVector3D centre = m_boxes[size_t(slot)].centre() / side;
    // The negated comparison also catches NaN, and it must precede the conversion to int, which is
    // undefined for such values. The piece keeps its slot but belongs to no cell, so it is not
    // baked.
    if (!(centre.length() < farthest)) { // a component far away from the building
        m_cellOf[size_t(slot)] = -1;
        return;
    }
    // Rounding down keeps the cells equally large around zero: a centre at x = -6 m gives -0.5 and
    // thus cell -1, where a plain conversion would give 0.
    const Key key{piece.storey, int(std::floor(centre.x())), int(std::floor(centre.z())), piece.layer};
    const auto [found, isNew] = m_keys.try_emplace(key, int(m_cells.size()));
    if (isNew)
        m_cells.emplace_back();
    m_cellOf[size_t(slot)] = found->second;
    m_cells[size_t(found->second)].push_back(slot);
    m_dirty.insert(found->second);
}

void Model::leave(int slot)
{
    const int cell = m_cellOf[size_t(slot)];
    if (cell < 0)
        return;
    std::erase(m_cells[size_t(cell)], slot);
    m_dirty.insert(cell);
}

void Model::bakeAll()
{
    for (int cell = 0; cell < int(m_cells.size()); ++cell)
        m_dirty.insert(cell);
    m_change = {-1, true};
}

std::vector<BakedCell> Model::bake(double milliseconds)
{
    std::vector<BakedCell> baked;
    QElapsedTimer time;
    time.start();
    // The time is checked between cells only, so the last one can exceed it. The remaining cells
    // stay dirty for the next call.
    while (!m_dirty.empty() && double(time.nsecsElapsed()) < milliseconds * 1e6) {
        // A cell that has lost all its pieces still yields a result, an empty one, which can
        // replace its former contents.
        BakedCell &cell = baked.emplace_back();
        cell.cell = m_dirty.extract(m_dirty.begin()).value();
        std::vector<int> &members = m_cells[size_t(cell.cell)];
        // CellBuffers::endOf() needs this falling order. The slot decides between equal girths, so
        // that the result does not depend on the order of entry.
        std::ranges::sort(members, [this](int a, int b) {
            const float one = box(a).girth(), other = box(b).girth();
            return one != other ? one > other : a < b;
        });
        size_t vertices = 0, indices = 0;
        for (const int slot : members) {
            // Leaves room for the 8 vertices and 36 indices of the piece's box.
            vertices += size_t(m_pieces[size_t(slot)].mesh->vertices.size()) + 8;
            indices += size_t(m_pieces[size_t(slot)].mesh->triangles.size()) + 36;
        }
        cell.vertices.reserve(vertices);
        cell.indices.reserve(indices);
        for (const int slot : members) {
            cell.layer = m_pieces[size_t(slot)].layer;
            cell.add(m_pieces[size_t(slot)], slot, box(slot));
        }
        // A separate loop, because the boxes must follow all meshes.
        for (const int slot : members)
            cell.addBox(m_pieces[size_t(slot)], slot, box(slot));
    }
    return baked;
}
