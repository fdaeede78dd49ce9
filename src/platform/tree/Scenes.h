#pragma once

#include "platform/time/Event.h"

#include <QStringList>

class Node;

// Scenes are templates below "scenes/" whose child nodes (canvases and controllers) stand side by side on the
// stage. A change takes effect at the start of the next frame; the last scene asked for wins.
class Scenes {
public:
    static void load(const QString &name); // in place of all that is there, except what is kept alive
    static void loadAdditively(const QString &name);
    static void unload(const QString &name);
    static bool changeDue(); // with the next frame
    static QString active(); // the one that was loaded last and is still there
    static QStringList loaded();

    static void keepAlive(Node *node); // the top node above it survives every change of scene
    static QList<Node *> roots();      // every top node that lives, also those without a parent

    static Event<QString> &onLoaded();
    static Event<QString> &onUnloaded();
};
