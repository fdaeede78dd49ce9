#pragma once

#include "platform/time/Event.h"

#include <QStringList>

class Node;

// Scenes are templates in "scenes/". Their child nodes (canvases and controllers) become children of the
// stage. Changes take effect at the start of the next frame; load() cancels earlier requests.
class Scenes {
public:
    static void load(const QString &name); // replaces all scenes; see keepAlive()
    static void loadAdditively(const QString &name);
    static void unload(const QString &name);
    static void closeOverlays(); // destroys what was opened above the scenes, as a change of scene does
    static bool changeDue();     // a change is pending for the next frame
    static QString active();     // the loaded scene, or the last one of several
    static QStringList loaded();

    static void keepAlive(Node *node); // the top node above it survives every change of scene
    static QList<Node *> roots();      // all top-level nodes, including those without a parent

    static Event<QString> &onLoaded();
    static Event<QString> &onUnloaded();
};
