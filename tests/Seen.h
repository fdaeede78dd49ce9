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

// Opens the picker of a row, and turns its wheel by this number of choices.
inline void choose(const Node *row, int turns)
{
    pass(0.1);
    tap(row);
    pass(0.5);
    const Node *box = Stage::root()->child("Picker")->child("Container")->child("Box");
    drag(middleOf(box->child("Wheel")), {0, -turns * 138.0});
    pass(0.6);
    tap(box->child("Buttons")->child("Done"));
    pass(0.4);
}
