#pragma once

class QQuickItem;

// How much room a text wants, be it shown or typed, in whole pixels, which keep what follows sharp.
class TextSize {
public:
    static bool isText(const QQuickItem *item);
    static double width(QQuickItem *text);
    static double height(QQuickItem *text);     // at its present width
    static double widestWord(QQuickItem *text); // 0 where it may break anywhere

    // Who hears that the size of a text changed after somebody asked for it. The same for all texts; other
    // graphics take the room that they get.
    using Listener = void (*)(const QQuickItem *text, bool inWidth);
    static void watch(QQuickItem *graphic, Listener listener);
    static void unwatch(QQuickItem *graphic);
};
