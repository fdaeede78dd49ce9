#pragma once

#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "viewer/streaming/ModuleLoader.h"
#include "viewer/streaming/Shapes.h"

#include <unordered_map>

class Component;
class ModelDBProcessor_V2;

// The components in the scene. New ones are queued, and each frame adds as many as it has time for. Missing
// details are fetched in batches.
class SceneItems {
public:
    SceneItems(Component *owner, ModelView *view, ModelDBProcessor_V2 &store);
    ~SceneItems();

    void LoadItem(const J_v2componets_min &M, QVector3D eye);
    ModuleLoader *Find(const QString &guid) const;
    ModuleLoader *Find(int piece) const;                       // the component of a piece
    std::shared_ptr<DB_v2Category> TypeOf(int category) const; // the settings of a category
    bool Contains(const QString &guid) const { return m_items.contains(guid); }
    template<class Wanted> int RemoveUnless(const Wanted &wanted); // returns the number of removed components
    void Remake(); // call it after the settings of categories changed
    void Unbox(const QString &guid);
    const auto &all() const { return m_items; }

    bool advance(); // call it once a frame; false if there is nothing left to do
    int waiting() const { return int(m_queue.size() + m_missing.size() + m_fetching.size()); }

    Event<ModuleLoader *> OnShown;   // a component is shown for the first time
    Event<ModuleLoader *> OnUnboxed; // a component's box was replaced by its geometry
    Event<> OnOffline; // missing details can't be fetched; raised again only after a successful request
    Event<> OnWork;    // there is work for the next frame

private:
    using Item = std::unique_ptr<ModuleLoader>;

    void sort();
    bool isTooLarge(const ModuleLoader &item, const J_v2componets *details = nullptr) const;
    void show(ModuleLoader &item); // shows the component, or queues it to be fetched
    void fetchMissing();
    Task fetch(QStringList guids);
    Task attend(TaskHandle fetch);
    void tellOffline();
    Task tryLater();
    void forget(const QString &guid);

    Component *m_owner;
    ModelView *m_view;
    ModelDBProcessor_V2 &m_store;
    Shapes m_shapes;
    std::unordered_map<QString, Item> m_items;
    std::unordered_map<int, ModuleLoader *> m_pieces;
    QStringList m_queue; // processed from the end
    QSet<QString> m_missing, m_fetching;
    QSet<QString> m_tried;   // fetched without success: shown with what is cached
    QSet<QString> m_unboxed; // boxes that the user has opened
    bool m_sorted = true;
    bool m_isOffline = false; // the last request was incomplete
    bool m_toldOffline = false;
    TaskHandle m_fetch, m_attend, m_retry;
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
