#pragma once

#include <QColor>
#include <QString>

class Label;
class Node;
class Picture;

// What is seen of a node itself: the text, picture or shapes that stand directly in it. Without such a
// graphic a call does nothing.
class Graphics {
public:
    static QColor color(const Node *node); // of the first one
    static void setColor(const Node *node, const QColor &color);

    static QString text(const Node *node);
    static void setText(const Node *node, const QString &text);
    static Label *label(const Node *node); // null where the text isn't a Label

    static bool fitsText(const Node *node); // its letters get smaller where its box is too small
    // Letters that have to shrink keep the smallest size, which stays as it was if none is given.
    static void setFontSize(const Node *node, int largest, int smallest = 0);

    static void setOutline(const Node *node, double radius, double border); // of its plates, in pixels

    static Picture *picture(const Node *node);
};
