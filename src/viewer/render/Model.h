#pragma once

#include "viewer/render/Box.h"
#include "viewer/render/Piece.h"

#include <deque>
#include <map>
#include <set>
#include <vector>

struct BakedCell;

// The loaded pieces. They are drawn in cells, each of which contains the pieces of a floor, layer and square
// of the ground. A cell is rebuilt after a change.
class Model {
public:
    int add(Piece piece); // returns its slot
    void remove(int slot);
    void clear();
    void place(int slot, const QMatrix4x4 &place);
    void setLayer(int slot, Layer layer);
    void setPickable(int slot, bool pickable) { m_pieces[size_t(slot)].pickable = pickable; }
    void setState(int slot, PieceState state);

    const Box &box(int slot) const { return m_boxes[size_t(slot)]; }
    PieceState state(int slot) const { return m_states[size_t(slot)]; }
    bool glows() const { return m_glowing > 0; }

    struct Hit {
        int slot = -1;
        float distance = 0;
        explicit operator bool() const { return slot >= 0; }
    };
    // The first piece that the ray hits or passes within the radius.
    Hit pick(QVector3D from, QVector3D along, float length, float radius, bool pickableOnly) const;

    // For the painter.
    std::vector<BakedCell> bake(double milliseconds); // rebuilds changed cells until the time is used up
    bool dirty() const { return !m_dirty.empty(); }
    void bakeAll(); // rebuilds all cells for a new painter
    struct Change {
        int slot = -1; // the changed slot; -1 if several changed
        bool any = false;
    };
    Change takeChange() { return std::exchange(m_change, {}); }
    bool changed() const { return m_change.any; }
    const std::vector<PieceState> &states() const { return m_states; }

private:
    using Key = std::tuple<int, int, int, Layer>;

    void enter(int slot); // adds the piece to its cell
    void leave(int slot);
    Box measure(const Piece &piece) const;

    std::vector<Piece> m_pieces;
    std::vector<Box> m_boxes;
    std::vector<PieceState> m_states;
    std::vector<int> m_cellOf;
    std::vector<int> m_free;
    std::vector<std::vector<int>> m_cells;
    std::map<Key, int> m_keys;
    std::set<int> m_dirty;
    Change m_change;
    int m_glowing = 0;
};
