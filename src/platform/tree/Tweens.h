#pragma once

#include <QEasingCurve>
#include <QPointF>
#include <QVector3D>

#include <functional>

class Node;

// How a tween runs. Each loop starts from the beginning, or runs backwards in turn with `yoyo`. -1 loops
// repeat forever. Endless movements rest while the app is paused, because nobody can see them.
struct Motion {
    double seconds = 0;
    QEasingCurve::Type ease = QEasingCurve::OutQuad;
    double delay = 0;
    int loops = 1;
    bool yoyo = false;
    bool endless = false;            // set it if `done` starts the movement again, and leave `loops` as it is
    std::function<void()> done = {}; // when it completes, not when it is killed
};

// A tween belongs to a node and a property. It stops without a callback when the node is destroyed, and a new
// tween of the same property replaces it.
class Tweens {
public:
    // Calls `apply` in each frame with the eased progress from 0 to 1.
    static void run(Node *target, const QString &property, Motion motion, std::function<void(double)> apply);

    static void move(Node *node, QPointF to, Motion motion); // "position": the anchored position
    static void scale(Node *node, double to, Motion motion); // "scale"
    static void turn(Node *node, double to, Motion motion);  // "angle", in degrees
    static void after(Node *node, double seconds, std::function<void()> call); // a node can have several

    static void kill(const Node *target, const QString &property = {});     // stops, without completion
    static void complete(const Node *target, const QString &property = {}); // jumps to the end and completes
    static bool running(const Node *target, const QString &property = {});
    static bool due(); // any tween needs the next frame
};
