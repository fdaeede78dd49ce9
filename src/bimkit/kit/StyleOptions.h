/*
 * Wraps styles as small typed functions on a node, so that a list of them can be handed to a
 * widget and applied to its parts later. TextAttribute, IconAttribute and ArrowAttribute create
 * them; nothing changes until apply is called.
 */
#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "platform/tree/Node.h"

#include <QColor>
#include <QFont>

#include <functional>

namespace ui_corvane {

// Styles for the texts, icons and arrows of widgets. Widget options take lists of them.
struct TextOption {
    std::function<void(Node *)> apply;
};
// A type of its own, so that the compiler rejects a text or arrow style in a list of icon styles.
struct IconOption {
    std::function<void(Node *)> apply;
};
struct ArrowOption {
    std::function<void(Node *)> apply;
};

struct TextAttribute {
    static TextOption Font(const QFont &font);
    static TextOption FontStyle(bool bold, bool italic);
    static TextOption FontSize(int points);
    static TextOption LineSpacing(double factor);
    static TextOption RichText(bool support);
    static TextOption Alignment(TextAnchor anchor);
    // true breaks long lines, false lets them run on.
    static TextOption HorizontalOverflow(bool wrap);
    // true cuts off text outside the label.
    static TextOption VerticalOverflow(bool truncate);
    static TextOption BestFit(bool fit);
    static TextOption Color(const QColor &color);
    static TextOption RaycastTarget(bool target);
};

struct IconAttribute {
    static IconOption Color(const QColor &color);
    static IconOption Size(double Width, double Height);
    static IconOption AnchoredPosition(double Pos_x, double Pos_y);
    static IconOption SetActive(bool Active);
};

struct ArrowAttribute {
    static ArrowOption Color(const QColor &color);
    static ArrowOption Sizer(double Size_x, double Size_y);
    static ArrowOption RotationZ(double RotationZ); // degrees
    static ArrowOption Sprite(const ::Sprite &sprite);
};

} // namespace ui_corvane
