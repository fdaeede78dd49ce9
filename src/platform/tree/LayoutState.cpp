/*
 * Collects the nodes whose layout is out of date. mark() drops cached size requests while it
 * climbs, and queues only the topmost node with a group or fitter; the marks below it stay in
 * `due`. Each new entry wakes the clock, and takeQueue() hands over the whole batch.
 */
#include "platform/tree/LayoutState.h"

#include "platform/time/Clock.h"

namespace {

constexpr quint8 allWishes = 7 | LayoutState::heightWishes;
constexpr quint8 bothAxes = LayoutState::dueBit(Axis::X) | LayoutState::dueBit(Axis::Y);

std::vector<QPointer<QQuickItem>> queue;

} // namespace

void LayoutState::mark(Axis from)
{
    LayoutState *top = nullptr;
    for (LayoutState *state = this; state; state = state->placedByGroup() ? state->above : nullptr) {
        state->known &= ~(from == Axis::X ? allWishes : heightWishes);
        if (state->group || state->fitter) {
            state->due |= from == Axis::X ? bothAxes : dueBit(Axis::Y);
            top = state;
        }
    }
    if (top)
        top->enqueue();
}

void LayoutState::markAbove()
{
    if (above && above->group)
        above->mark();
}

void LayoutState::resized(bool inWidth)
{
    // A new width can change the heights asked for, but not the widths, so those stay cached.
    if (inWidth)
        known &= ~heightWishes;
    if (!group)
        return;
    due |= inWidth ? bothAxes : dueBit(Axis::Y);
    enqueue();
}

void LayoutState::enqueue()
{
    if (std::exchange(queued, true))
        return;
    queue.emplace_back(m_node);
    Clock::wake();
}

std::vector<QPointer<QQuickItem>> LayoutState::takeQueue() { return std::exchange(queue, {}); }

bool LayoutState::queueEmpty() { return queue.empty(); }
