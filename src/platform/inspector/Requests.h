#pragma once

#include <QJsonObject>

// What the inspector can be asked. A request that takes its time runs the event loop meanwhile.
class Requests {
public:
    static QJsonObject answer(const QJsonObject &asked);
    static void countDrawnFrames(); // from now on, for "stats"
};
