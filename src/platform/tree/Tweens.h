#pragma once

#include <QEasingCurve>
#include <QPointF>
#include <QVector3D>

#include <functional>

class Node;

// How a tween runs. With several loops it starts anew each time, or turns round with `yoyo`; -1 is for ever.
struct Motion {
    double seconds = 0;
    QEasingCurve::Type ease = QEasingCurve::OutQuad;
    double delay = 0;
    int loops = 1;
    bool yoyo = false;
    std::function<void()> done = {}; // when it completes, not when it is killed
};

// Tweens belong to a node and a property and die silently with the node. A new one takes the place of an
// earlier one of the same property.
class Tweens {
public:
    // Calls `apply` with the eased way from 0 to 1, each frame.
    static void run(Node *target, const QString &property, Motion motion, std::function<void(double)> apply);

    static void move(Node *node, QPointF to, Motion motion); // "position": the anchored position
    static void scale(Node *node, double to, Motion motion); // "scale"
    static void turn(Node *node, double to, Motion motion);  // "angle", in degrees
    static void after(Node *node, double seconds, std::function<void()> call); // any number for a node

    static void kill(const Node *target, const QString &property = {});     // stops, without completion
    static void complete(const Node *target, const QString &property = {}); // jumps to the end and completes
    static bool running(const Node *target, const QString &property = {});
    static bool due(); // any at all
};
