#pragma once

#include <QString>

#include <memory>

class QObject;

// What pages of the web leave on the device: cookies above all. It outlives the view and a restart.
class WebStorage {
public:
    static void setFolder(const QString &folder); // before the first use

    // The web engine's profile that keeps it; null without a web engine. Each view holds it until its end.
    static std::shared_ptr<QObject> profile();

    static void clear();
};
