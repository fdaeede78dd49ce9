#pragma once

#include "platform/inspector/Hand.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

// Touch gestures for tests of widgets. The clock must be stepped by hand.
inline QPointF middleOf(const Node *node)
{
    return node->mapRectToItem(Stage::root(), node->boundingRect()).center();
}

inline void tap(QPointF point)
{
    Hand finger(0);
    finger.press(point);
    finger.release(point);
}
inline void tap(const Node *node) { tap(middleOf(node)); }

// Holds the finger still before the release, so that the dragged content doesn't continue to move.
inline void drag(QPointF from, QPointF way)
{
    constexpr int steps = 10;
    Hand finger(0);
    finger.press(from);
    for (int step = 1; step <= steps; ++step) {
        Clock::step();
        finger.move(from + way * step / steps);
    }
    Clock::step(0.3);
    finger.release(from + way);
}

inline void pass(double seconds)
{
    constexpr double frame = 1.0 / 60;
    for (double passed = 0; passed < seconds - frame / 2; passed += frame)
        Clock::step(frame);
}
