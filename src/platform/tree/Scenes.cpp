/*
 * Queues requests to load, add or remove scenes and carries them out in order when the Clock runs
 * change(), so a call never alters the tree at once. The list of scenes remembers which nodes each
 * one brought to the stage, and closing a scene destroys those still alive. Nodes in the kept list
 * belong to no scene and outlast a replacement.
 */
#include "platform/tree/Scenes.h"

#include "platform/time/Clock.h"
#include "platform/tree/CopyOf.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

namespace {

struct Scene {
    QString name;
    QList<Ref<Node>> nodes;
};

struct Request {
    enum Kind { Replace, Add, Remove } kind;
    QString name;
};

QList<Scene> scenes;
QList<Ref<Node>> kept;
QList<Request> requests;

void ask(Request::Kind kind, const QString &name)
{
    // Only earlier requests are dropped: after load("A") and loadAdditively("B"), both are opened,
    // A first.
    if (kind == Request::Replace)
        requests.clear();
    requests.append({kind, name});
    Clock::wake();
}

void close(const Scene &scene)
{
    for (const auto &node : scene.nodes) {
        if (node)
            node->destroyNow();
    }
    Scenes::onUnloaded().raise(scene.name);
}

void open(const QString &name)
{
    Node *made = Templates::load("scenes/" + name);
    if (!made) {
        // In a replacement the former scenes are already gone here, so none is loaded afterwards.
        qCritical().noquote() << "There is no scene" << name;
        return;
    }
    Scene scene{name, {}};
    // Bindings of a template need its root, so the root is kept until its last node is destroyed.
    const std::shared_ptr<Node> top(made);
    // The shared pointer must be the root's only owner, so no QObject parent may delete it too.
    top->setParent(nullptr);
    // Moving a node changes the list of children, hence the copy.
    for (Node *node : copyOf(top->children())) {
        scene.nodes << node;
        node->setParentNode(Stage::root());
        QObject::connect(node, &QObject::destroyed, [top] {});
    }
    scenes << scene;
    Scenes::onLoaded().raise(name);
}

void change()
{
    // The queue is emptied first, so what listeners request during the loop waits for the next
    // run.
    for (const Request &request : std::exchange(requests, {})) {
        if (request.kind != Request::Add) {
            const auto leaves = [&](const Scene &scene) {
                return request.kind == Request::Replace || scene.name == request.name;
            };
            QList<Scene> leaving;
            std::ranges::copy_if(scenes, std::back_inserter(leaving), leaves);
            // Taken off the list before closing, so listeners to onUnloaded() no longer find these
            // scenes in loaded().
            scenes.removeIf(leaves);
            for (const Scene &scene : std::as_const(leaving))
                close(scene);
        }
        if (request.kind == Request::Replace) {
            for (Node *node : Scenes::roots()) { // also overlays and other nodes that were created since
                if (!kept.contains(node))
                    node->destroyNow();
            }
        }
        if (request.kind != Request::Remove)
            open(request.name);
    }
}

const bool changesGiven = Clock::give(Clock::SceneChanges, {.run = change, .due = Scenes::changeDue});

} // namespace

void Scenes::load(const QString &name) { ask(Request::Replace, name); }
void Scenes::loadAdditively(const QString &name) { ask(Request::Add, name); }
void Scenes::unload(const QString &name) { ask(Request::Remove, name); }
void Scenes::closeOverlays()
{
    const auto isPart = [](Node *node) {
        return std::ranges::any_of(scenes, [=](const Scene &scene) { return scene.nodes.contains(node); });
    };
    for (Node *node : copyOf(Stage::root()->children())) {
        if (!kept.contains(node) && !isPart(node))
            node->destroy();
    }
}

bool Scenes::changeDue() { return !requests.isEmpty(); }

// After load("A") and loadAdditively("B") this is "B", and "A" again once B is unloaded.
QString Scenes::active() { return scenes.isEmpty() ? QString() : scenes.last().name; }

QStringList Scenes::loaded()
{
    QStringList names;
    for (const Scene &scene : std::as_const(scenes))
        names << scene.name;
    return names;
}

void Scenes::keepAlive(Node *node)
{
    while (node->parentNode() && node->parentNode() != Stage::root())
        node = node->parentNode();
    if (!node->parentNode())
        node->setParentNode(Stage::root());
    // Otherwise close() would destroy the node together with its scene.
    for (Scene &scene : scenes)
        scene.nodes.removeOne(node);
    kept << node;
}

QList<Node *> Scenes::roots() { return Stage::root()->children() + Node::withoutParent(); }

Event<QString> &Scenes::onLoaded()
{
    static Event<QString> event;
    return event;
}

Event<QString> &Scenes::onUnloaded()
{
    static Event<QString> event;
    return event;
}
