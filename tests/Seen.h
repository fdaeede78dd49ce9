#pragma once

#include "Finger.h"
#include "platform/tree/Graphics.h"

#include <QtTest>

// Finds and taps visible nodes by their exact text, which may contain tags for colours. The clock must be
// stepped by hand.
inline const Node *seen(const QString &text, const Node *in = Stage::root())
{
    if (in->activeInHierarchy() && Graphics::text(in) == text)
        return in;
    for (const Node *child : in->children()) {
        if (const Node *found = seen(text, child))
            return found;
    }
    return nullptr;
}

inline void tapText(const QString &text)
{
    const Node *node = seen(text);
    QVERIFY2(node, qPrintable(text + " isn't there"));
    tap(node);
    Clock::step();
}
