#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "viewer/streaming/ModuleLoader.h"
#include "viewer/streaming/Shapes.h"

#include <unordered_map>

class Component;
class ModelDBProcessor_V2;

// The components in the scene. New ones wait in a queue; each frame shows as many as it has time for, and
// what this device lacks is fetched, a hundred at once.
class SceneItems {
public:
    SceneItems(Component *owner, ModelView *view, ModelDBProcessor_V2 &store);
    ~SceneItems();

    void LoadItem(const J_v2componets_min &M, QVector3D eye);
    ModuleLoader *Find(const QString &guid) const;
    ModuleLoader *Find(int piece) const;                       // to which it belongs
    std::shared_ptr<DB_v2Category> TypeOf(int category) const; // how components of that category are shown
    bool Contains(const QString &guid) const { return m_items.contains(guid); }
    template<class Wanted> int RemoveUnless(const Wanted &wanted); // gives how many went
    void Remake();                                                 // after the flags of categories changed
    void Unbox(const QString &guid);
    const auto &all() const { return m_items; }

    bool advance(); // once a frame; false once there is nothing to do
    int waiting() const { return int(m_queue.size() + m_missing.size() + m_fetching.size()); }

    Event<ModuleLoader *> OnShown;   // for the first time
    Event<ModuleLoader *> OnUnboxed; // its shape took the place of its box
    Event<> OnOffline;               // what is missing can't be fetched; told once, until something came
    Event<> OnWork;                  // there is something for the next frame

private:
    using Item = std::unique_ptr<ModuleLoader>;

    void sort();
    bool isTooLarge(const ModuleLoader &item, const J_v2componets *details = nullptr) const;
    void show(ModuleLoader &item); // or leave it to be fetched
    void fetchMissing();
    Task fetch(QStringList guids);
    Task tryLater();
    void forget(const QString &guid);

    Component *m_owner;
    ModelView *m_view;
    ModelDBProcessor_V2 &m_store;
    Shapes m_shapes;
    std::unordered_map<QString, Item> m_items;
    std::unordered_map<int, ModuleLoader *> m_pieces;
    QStringList m_queue; // the last one is next
    QSet<QString> m_missing, m_fetching;
    QSet<QString> m_tried;   // were asked for: what is here has to do
    QSet<QString> m_unboxed; // by the user
    bool m_sorted = true;
    bool m_isOffline = false; // not everything came the last time
    bool m_toldOffline = false;
    TaskHandle m_fetch, m_retry;
};

template<class Wanted> int SceneItems::RemoveUnless(const Wanted &wanted)
{
    QStringList leaving;
    for (const auto &[guid, item] : m_items) {
        if (!wanted(item->myIFCInfo))
            leaving << guid;
    }
    for (const QString &guid : std::as_const(leaving))
        forget(guid);
    return int(leaving.size());
}
