/*
 * Completes components with their extras, meshes and properties, from the cache where possible and
 * otherwise from the server. The tasks for given components list what the cache lacks, fetch it in
 * batches through DetailRequest, and fill the components from the cache afterwards. FillAllTask()
 * and FillRestTask() serve whole downloads, with an Everything as the shared queue of ids and
 * hashes. They hold the store with which they began and take no further batch once Close() or a
 * new store has replaced it.
 */
#include "viewer/store/J_Extensions.h"

#include "platform/data/JsonReader.h"
#include "viewer/store/DetailRequest.h"
#include "viewer/store/ModelIndexDB_V2.h"
#include "viewer/store/TaskGroup.h"

namespace {

using Kind = DetailRequest::Kind;

std::shared_ptr<ModelIndexDB_V2> store; // of the current community

template<class Record> std::optional<Record> read(Kind kind, const QString &id)
{
    const auto row = J_Extensions::IndexedDB()->Read(DetailRequest::key(kind, id));
    // A row that can't be parsed is treated like a missing one, so callers get either a complete
    // record or nothing.
    std::optional<Record> record(std::in_place);
    if (!row || !JsonReader(JsonReader::Replies).read(row->value, *record))
        record.reset();
    return record;
}

QStringList missing(Kind kind, const QStringList &ids)
{
    return J_Extensions::IndexedDB()->missing(DetailRequest::folder(kind), ids,
                                              kind == DetailRequest::Extras);
}

TaskOf<bool> fetchBatch(Kind kind, QStringList ids)
{
    const auto details = J_Extensions::IndexedDB();
    const DetailRequest::Result result =
        co_await DetailRequest::send(kind, ids, details, DetailRequest::View);
    co_return result.Success;
}

// Fetches what is missing or stale. False if a part couldn't be fetched.
TaskOf<bool> fetch(Kind kind, QStringList ids)
{
    TaskGroup requests;
    const QStringList all = missing(kind, ids);
    // The batches run side by side. If BatchSize were 100, 250 missing ids would give requests for
    // 100, 100 and 50.
    for (qsizetype i = 0; i < all.size(); i += J_Extensions::BatchSize)
        requests.start(fetchBatch(kind, all.mid(i, J_Extensions::BatchSize)));
    co_await requests.end();
    co_return requests.succeeded();
}

// Leaves a component that has extras untouched, without comparing it to the cache. False means
// that the cache has no readable record or one without extras; in the second case the other fields
// are copied nevertheless.
bool fillExtras(J_v2componets &component)
{
    if (component.V2ComponentsExtra)
        return true;
    const auto known = read<J_v2componets>(DetailRequest::Extras, component.guid);
    if (!known)
        return false;
    component.bimid = known->bimid;
    component.bimuid = known->bimuid;
    component.floor = known->floor;
    component.name = known->name;
    component.updated_at = known->updated_at;
    component.V2ComponentsExtra = known->V2ComponentsExtra;
    return component.V2ComponentsExtra.has_value();
}

QStringList meshesOf(const J_v2componets &component)
{
    QStringList hashes;
    for (const J_v2Mesh &group : component.V2ComponentsExtra.value_or(J_v2ComponentsExtra()).meshes)
        hashes += group.Meshes;
    return hashes;
}

QStringList propertiesOf(const J_v2componets &component)
{
    return component.V2ComponentsExtra.value_or(J_v2ComponentsExtra()).propreties;
}

} // namespace

// Takes batches from the end of the shared list until it is empty, a request fails or the store
// changes. The list is shortened before the first co_await, so tasks that take turns on it don't
// get the same ids. With 250 ids and a BatchSize of 100, rest is 150 and the last 100 are taken.
Task J_Extensions::FillAllTask(std::shared_ptr<Everything> all)
{
    const auto details = IndexedDB();
    while (!all->guids.isEmpty() && all->Success && details == store) {
        const qsizetype rest = std::max<qsizetype>(0, all->guids.size() - BatchSize);
        const QStringList batch = all->guids.mid(rest);
        all->guids.resize(rest);
        all->progress();

        all->add(co_await DetailRequest::send(DetailRequest::Extras, batch, details, all->purpose));
        // With BatchSize as the least number, a remainder stays queued, to be filled up by later
        // components or fetched by FillRestTask().
        for (const Kind kind : {DetailRequest::Meshes, DetailRequest::Props})
            co_await fetchShared(all, kind, BatchSize);
    }
}

// Fetches the remaining hashes, even a single one. It belongs after the tasks of FillAllTask(),
// because the loops end with empty queues and don't wait for more hashes.
Task J_Extensions::FillRestTask(std::shared_ptr<Everything> all)
{
    TaskGroup kinds;
    for (const Kind kind : {DetailRequest::Meshes, DetailRequest::Props})
        kinds.start(fetchShared(all, kind, 1));
    co_await kinds.end();
}

// Sends only full requests, since most hashes are shared by several components.
Task J_Extensions::fetchShared(std::shared_ptr<Everything> all, Kind kind, int least)
{
    constexpr int mostAtOnce = 5; // meshes can be large
    const auto details = IndexedDB();
    // A reference into the shared queue, which other tasks can change during a co_await. The loop
    // therefore tests the size anew in each round.
    QStringList &missing = kind == DetailRequest::Meshes ? all->meshes : all->properties;
    while (missing.size() >= least && details == store) {
        // Counts the requests for meshes and properties of all tasks that share `all`. After the
        // pause the conditions are tested again, since another task may have taken the hashes.
        if (all->shared == mostAtOnce) {
            co_await nextFrame();
            continue;
        }
        ++all->shared;
        // The hashes are removed before the request is awaited, so no other task sends them too.
        const QStringList batch = missing.mid(0, BatchSize);
        missing.remove(0, batch.size());
        const DetailRequest::Result result =
            co_await DetailRequest::send(kind, batch, details, DetailRequest::Download);
        --all->shared;
        all->add(result);
    }
}

// One failure makes Success false for good, while `error` holds the latest error.
void J_Extensions::Everything::add(const DetailRequest::Result &result)
{
    Success &= result.Success;
    if (result.error)
        error = result.error;
    const auto gather = [this](const QStringList &hashes, QStringList &missing) {
        for (const QString &hash : hashes) {
            // The set grows only if the hash is new. A mesh that two batches refer to is thus
            // queued once, even if the second mention comes after its request was sent.
            const qsizetype before = asked.size();
            asked.insert(hash);
            if (asked.size() > before)
                missing << hash;
        }
    };
    gather(result.meshes, meshes);
    gather(result.properties, properties);
}

std::shared_ptr<ModelIndexDB_V2> J_Extensions::IndexedDB()
{
    if (!store) {
        const auto opened = std::make_shared<ModelIndexDB_V2>();
        opened->Open();
        // Stored only after Open() returned, so an exception there leaves the next call to try
        // again.
        store = opened;
    }
    return store;
}

void J_Extensions::Close()
{
    // The shared pointer is emptied before closing, so IndexedDB() can't hand out the store that
    // is being closed.
    if (const auto open = std::exchange(store, {}))
        open->Close();
}

std::optional<J_v2MeshInstance> J_Extensions::GetMesh(const QString &hash)
{
    return read<J_v2MeshInstance>(DetailRequest::Meshes, hash);
}

int J_Extensions::GetMeshLength(const QString &hash)
{
    return IndexedDB()->Length(DetailRequest::key(DetailRequest::Meshes, hash));
}

// The order matters: fillExtras() provides the extras from which meshesOf() takes its hashes. True
// requires current extras and all meshes in the cache; properties aren't considered.
bool J_Extensions::FillFromCache(J_v2componets &component)
{
    const auto areHere = [](Kind kind, const QStringList &ids) { return missing(kind, ids).isEmpty(); };
    return fillExtras(component) && areHere(DetailRequest::Extras, {component.guid}) &&
           areHere(DetailRequest::Meshes, meshesOf(component));
}

TaskOf<bool> J_Extensions::FillExtrasTask(Components IN)
{
    QStringList ids;
    for (const Component &component : IN) {
        if (!component->V2ComponentsExtra)
            ids << component->guid;
    }
    const bool isFetched = co_await fetch(DetailRequest::Extras, ids);
    bool isWhole = true;
    // Uses &= because && would skip the remaining components after the first one that can't be
    // filled.
    for (const Component &component : IN)
        isWhole &= fillExtras(*component);
    co_return isWhole || isFetched; // complete if the server has nothing more
}

TaskOf<bool> J_Extensions::FillMeshesTask(Components IN)
{
    const bool hasExtras = co_await FillExtrasTask(IN);
    QStringList hashes;
    for (const Component &component : IN)
        hashes += meshesOf(*component);
    // Components can share meshes, and each hash needs to be requested only once.
    hashes.removeDuplicates();
    // The fetch stands first, so meshes are fetched even if some extras are missing. The result is
    // still false then.
    co_return co_await fetch(DetailRequest::Meshes, hashes) && hasExtras;
}

TaskOf<bool> J_Extensions::FillPropsTask(Components IN)
{
    const bool hasExtras = co_await FillExtrasTask(IN);
    QStringList hashes;
    for (const Component &component : IN) {
        if (!component->props)
            hashes += propertiesOf(*component);
    }
    hashes.removeDuplicates();
    const bool isFetched = co_await fetch(DetailRequest::Props, hashes);
    // Runs after a failed fetch as well, so that the components get the properties that did
    // arrive.
    FillPropsFromCache(IN);
    co_return (hasExtras && isFetched);
}

void J_Extensions::FillPropsFromCache(const Components &components)
{
    QHash<QString, std::shared_ptr<DB_v2Meta>> rows; // components share rows
    for (const Component &component : components) {
        if (component->props)
            continue;
        component->props.emplace();
        for (const QString &hash : propertiesOf(*component)) {
            // A hash without a readable record is remembered as null, so it is looked up once and
            // then skipped for the other components. With a hash used by ten components, the cache
            // is read once and they share one DB_v2Meta.
            if (!rows.contains(hash)) {
                const auto parameter = read<J_v2Property>(DetailRequest::Props, hash);
                rows[hash] = parameter ? std::make_shared<DB_v2Meta>(*parameter) : nullptr;
            }
            if (const auto row = rows.value(hash))
                component->props->append(row);
        }
    }
}

TaskOf<bool> J_Extensions::FillMeshesTask(Component component)
{
    return FillMeshesTask(Components{component});
}

TaskOf<bool> J_Extensions::FillPropsTask(Component component) { return FillPropsTask(Components{component}); }
