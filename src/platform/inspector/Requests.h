#pragma once

#include <QJsonObject>

#include <map>

// What the inspector can be asked. A request that takes its time runs the event loop meanwhile.
class Requests {
public:
    static QJsonObject answer(const QJsonObject &asked);
    static inline std::map<QString, QJsonObject (*)(const QJsonObject &)> more; // of the rooms above
    static void countDrawnFrames();                                             // from now on, for "stats"
};
