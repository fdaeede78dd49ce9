/*
 * Brings components into the view a few at a time. LoadItem() queues them, and advance() works
 * through the queue once a frame: a component becomes a box, gets shapes built from cached
 * details, or goes to m_missing. Once the queue is empty, fetch() requests a batch of the missing
 * ones, marks them as tried and queues them again, so that the second pass can show what the cache
 * has by then. m_items owns the components, while m_pieces only points to them.
 */
#include "viewer/streaming/SceneItems.h"

#include "platform/net/HttpClient.h"
#include "platform/tree/Component.h"
#include "shell/home/ModelQuality.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelDBProcessor_V2.h"

#include <QElapsedTimer>

SceneItems::SceneItems(Component *owner, ModelView *view, ModelDBProcessor_V2 &store)
    : m_owner(owner), m_view(view), m_store(store), m_shapes(store)
{
    m_view->setPictures(m_shapes.pictures());
}

SceneItems::~SceneItems()
{
    // The tasks use this object's members when they resume, so they mustn't outlive it.
    m_fetch.stop();
    m_attend.stop();
    m_retry.stop();
}

void SceneItems::LoadItem(const J_v2componets_min &M, QVector3D eye)
{
    if (!std::isfinite(M.Position().length()))
        return; // the component has no valid position
    const auto type = TypeOf(M.category);
    auto item = std::make_unique<ModuleLoader>(m_view, M, type, M.floor);
    // With distances of 10, 6 and 14 and a LoadPriority of 2, the priority is 6 * 2 = 12.
    const float nearest = std::min(
        {(M.Position() - eye).length(), (M.BoundingMin() - eye).length(), (M.BoundingMax() - eye).length()});
    item->Priority = double(nearest * type->LoadPriority);
    m_items[M.guid] = std::move(item);
    m_queue << M.guid;
    m_sorted = false;
}

std::shared_ptr<DB_v2Category> SceneItems::TypeOf(int category) const
{
    const auto found = m_store.CategoriesDict.constFind(category);
    // Unknown categories share the entry -1, which must exist for them, as LoadItem() dereferences
    // the result.
    return found == m_store.CategoriesDict.cend() ? m_store.CategoriesDict.value(-1) : *found;
}

ModuleLoader *SceneItems::Find(const QString &guid) const
{
    const auto found = m_items.find(guid);
    return found == m_items.end() ? nullptr : found->second.get();
}

ModuleLoader *SceneItems::Find(int piece) const
{
    const auto found = m_pieces.find(piece);
    return found == m_pieces.end() ? nullptr : found->second;
}

void SceneItems::forget(const QString &guid)
{
    // The extracted node keeps the component alive until its pieces are unregistered. Its guid may
    // stay in m_queue, where sort() and advance() skip it.
    const auto leaving = m_items.extract(guid);
    for (const int piece : leaving.mapped()->pieces())
        m_pieces.erase(piece);
    m_missing.remove(guid);
    m_unboxed.remove(guid);
}

void SceneItems::Remake()
{
    for (const auto &[guid, item] : m_items)
        item->Remake();
}

void SceneItems::Unbox(const QString &guid)
{
    if (!m_items.contains(guid))
        return;
    m_unboxed << guid;
    m_missing.remove(guid);
    // If the queue is already sorted, the last place makes it the next one to be shown.
    m_queue << guid;
    m_retry.stop(); // requested by the user: try immediately, and report a failure
    m_toldOffline = false;
    OnWork.raise();
}

void SceneItems::sort()
{
    if (std::exchange(m_sorted, true))
        return;
    // Removed from the scene meanwhile.
    m_queue.removeIf([this](const QString &guid) { return !Contains(guid); });
    // Descending, because advance() takes from the end. Find() can't return null here, since
    // removed components were dropped first.
    std::ranges::sort(m_queue, std::greater(), [this](const QString &guid) { return Find(guid)->Priority; });
}

bool SceneItems::isTooLarge(const ModuleLoader &item, const J_v2componets *details) const
{
    if (m_unboxed.contains(item.myIFCInfo.guid))
        return false;
    // A positive length decides alone. Otherwise the lengths of the meshes are added up, but only
    // if details are given: 300 and 500 make 800.
    qint64 size = item.myIFCInfo.len;
    if (size <= 0 && details && details->V2ComponentsExtra) {
        for (const J_v2Mesh &group : details->V2ComponentsExtra->meshes) {
            for (const QString &hash : group.Meshes)
                size += J_Extensions::GetMeshLength(hash);
        }
    }
    return size > ModelQuality::Limit;
}

void SceneItems::show(ModuleLoader &item)
{
    using Display = ModuleLoader::Display;
    const QString &guid = item.myIFCInfo.guid;
    const Display before = item.DisplayAsBox();
    if (before == Display::Shape || (before == Display::Box && !m_unboxed.contains(guid)))
        return; // it was requested twice
    J_v2componets part(item.myIFCInfo);
    bool isBox = isTooLarge(item);
    QList<ModuleLoader::Shape> shapes;
    if (!isBox) {
        const bool isWhole = J_Extensions::FillFromCache(part);
        // Incomplete details are fetched once. After that, the component is shown with what is
        // cached.
        if (!isWhole && !m_tried.contains(guid)) {
            m_missing << guid;
            return;
        }
        isBox = isTooLarge(item, &part);
        if (!isBox && part.V2ComponentsExtra)
            shapes = m_shapes.of(part);
        if (!isBox && !isWhole && shapes.isEmpty() && m_isOffline) {
            m_missing << guid; // retry later
            return;
        }
    }
    // Unregister the old pieces before they are replaced, or their slots would still lead to this
    // component.
    for (const int piece : item.pieces())
        m_pieces.erase(piece);
    if (isBox)
        item.ShowBox();
    else
        item.Show(shapes);
    for (const int piece : item.pieces())
        m_pieces[piece] = &item;
    (before == Display::Nothing ? OnShown : OnUnboxed).raise(&item);
}

bool SceneItems::advance()
{
    constexpr qint64 budget = 5; // milliseconds per frame
    QElapsedTimer time;
    time.start();
    sort();
    // The time is checked before each component, so a single slow one can exceed the budget.
    while (!m_queue.isEmpty() && time.elapsed() < budget) {
        if (ModuleLoader *item = Find(m_queue.takeLast()))
            show(*item);
    }
    fetchMissing();
    return !m_queue.isEmpty();
}

void SceneItems::fetchMissing()
{
    // Waiting for an empty queue lets the batch be chosen from all missing components. There is
    // one request at a time, and none during the pause after a failure.
    if (m_missing.isEmpty() || !m_queue.isEmpty() || m_fetch.running() || m_retry.running())
        return;
    QStringList guids = m_missing.values();
    std::ranges::sort(guids, {}, [this](const QString &guid) { return Find(guid)->Priority; });
    m_fetch = m_owner->start(fetch(guids.mid(0, J_Extensions::BatchSize)));
    m_attend = m_owner->start(attend(m_fetch));
}

// If the server is silent, the fetch only fails after a minute.
Task SceneItems::attend(TaskHandle fetch)
{
    const bool isHeard = co_await HttpClient::attend(fetch);
    if (!isHeard)
        tellOffline();
}

void SceneItems::tellOffline()
{
    if (!std::exchange(m_toldOffline, true))
        OnOffline.raise();
}

Task SceneItems::fetch(QStringList guids)
{
    QList<std::shared_ptr<J_v2componets>> parts;
    for (const QString &guid : guids) {
        // Find() succeeds because forget() also removes the guid from m_missing. From here on,
        // components may be removed while the request runs, hence the check below.
        parts << std::make_shared<J_v2componets>(Find(guid)->myIFCInfo);
        m_missing.remove(guid);
        m_fetching << guid;
    }
    const bool complete = co_await J_Extensions::FillMeshesTask(parts);
    // m_isOffline still has the result of the previous request here.
    if (complete && m_isOffline)
        m_tried.clear(); // back online: retry what failed before
    for (const QString &guid : guids) {
        m_fetching.remove(guid);
        m_tried << guid;
        if (m_items.contains(guid))
            m_queue << guid;
    }
    m_sorted = false;
    m_isOffline = !complete;
    if (m_isOffline) {
        // While this runs, fetchMissing() does nothing, so components that show() puts back into
        // m_missing wait for the next attempt.
        m_retry = m_owner->start(tryLater());
        tellOffline();
    } else {
        m_toldOffline = false;
    }
    OnWork.raise();
}

Task SceneItems::tryLater()
{
    co_await seconds(15);
    OnWork.raise();
}
