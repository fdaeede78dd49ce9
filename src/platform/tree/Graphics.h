#pragma once

#include <QColor>
#include <QString>

class Label;
class Node;
class Picture;

// Access to a node's graphics: the texts, pictures and shapes that are its direct child items. Without a
// matching graphic a call does nothing.
class Graphics {
public:
    static QColor color(const Node *node); // colour of the first graphic
    static void setColor(const Node *node, const QColor &color);

    static QString text(const Node *node);
    static void setText(const Node *node, const QString &text);
    static Label *label(const Node *node); // null if the node has no Label

    static bool fitsText(const Node *node); // true if the text shrinks to fit into its box
    // Sets the font size. Texts that shrink keep `smallest` as minimum; 0 leaves the minimum unchanged.
    static void setFontSize(const Node *node, int largest, int smallest = 0);

    // Corner radius and border of the node's plates, in pixels.
    static void setOutline(const Node *node, double radius, double border);

    static Picture *picture(const Node *node);
};
