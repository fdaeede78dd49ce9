#pragma once

#include <QString>

// Only one app at a time uses a data folder. Two would delete the photos of each other's open forms.
class SingleApp {
public:
    // Returns false if the app is already open with this folder. Its window has come to the front then, and
    // this process can end. If that window is on another screen, or if that app doesn't respond, the scene
    // "Welcome" offers to end it and to continue here.
    static bool claim(const QString &folder);
};
