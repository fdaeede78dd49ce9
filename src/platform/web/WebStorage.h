#pragma once

#include <QString>

#include <memory>

class QObject;

// The data that web pages store on the device, mostly cookies. It persists after the view is closed and the
// app restarted.
class WebStorage {
public:
    static void setFolder(const QString &folder); // before the first use
    static inline QString downloads;              // the folder for files that the user opens

    // The profile of the web engine; null if no engine is installed. Each view keeps a reference to it.
    static std::shared_ptr<QObject> profile();

    static void clear();
    // Whether the data stays after the app has ended. It does by default.
    static void keepAfterExit(bool keeps);
};
