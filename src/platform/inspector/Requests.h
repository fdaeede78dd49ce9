#pragma once

#include <QJsonObject>

#include <map>

// The requests of the inspector. Slow requests run the event loop.
class Requests {
public:
    static QJsonObject answer(const QJsonObject &asked);
    // Requests that other rooms add.
    static inline std::map<QString, QJsonObject (*)(const QJsonObject &)> more;
    static void countDrawnFrames(); // starts counting for the request "stats"
};
