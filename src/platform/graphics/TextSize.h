#pragma once

class QQuickItem;

// The size that a label or the text of a field needs. It is rounded up to whole pixels, so that the items
// after it stay sharp.
class TextSize {
public:
    static bool isText(const QQuickItem *item);
    static double width(QQuickItem *text);
    static double height(QQuickItem *text);     // at its current width
    static double widestWord(QQuickItem *text); // 0 for fields, whose lines may break anywhere

    // Calls the listener when the size of a text changes after it was measured. There is one listener for all
    // texts. Other graphics are ignored, because they adapt to their node.
    using Listener = void (*)(const QQuickItem *text, bool inWidth);
    static void watch(QQuickItem *graphic, Listener listener);
    static void unwatch(QQuickItem *graphic);
};
