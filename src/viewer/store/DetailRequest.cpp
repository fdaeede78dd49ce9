/*
 * Fetches extras, meshes or properties from the server and writes them to the cache. send() awaits
 * the request itself and gives the reading, parsing and writing to a Batch that runs through
 * beside(). Each step is awaited before the next one starts, so the two sides use the fields of
 * the Batch in turn. For extras, the Batch also gathers the hashes of meshes and properties that
 * the cache lacks, from which the caller can make its next requests.
 */
#include "viewer/store/DetailRequest.h"

#include "bimkit/records/J_v2componets.h"
#include "core/net/RestServerCommunicator.h"
#include "core/settings/MainSetting.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/time/Beside.h"
#include "viewer/store/ModelIndexDB_V2.h"
#include "viewer/store/ModelServer.h"

namespace {

using Kind = DetailRequest::Kind;

// What differs between the kinds: the list on the server, the field that identifies a record, and
// the folder in which its cache key begins.
struct Form {
    const char *list;
    const char *id;
    QString (*folder)();
};

const Form &formOf(Kind kind)
{
    // Indexed by Kind, so the rows must keep the order of the enum.
    static const Form forms[] = {{"componets", "guid", MainSetting::LocalDataPath_Company_Extras},
                                 {"meshes", "hash", MainSetting::LocalDataPath_Company_Meshes},
                                 {"properties", "hash", MainSetting::LocalDataPath_Company_Props}};
    return forms[kind];
}

RestRequest requestFor(Kind kind, const QStringList &ids)
{
    const Form &form = formOf(kind);
    const auto request = RestServerCommunicator::Get()->setRequestPoint(form.list);
    // send() asks for a single page, so the ids of a batch must fit into it: 100 records for
    // extras, 1000 for the other kinds.
    if (kind == DetailRequest::Extras) {
        request->AddFilter("deleted_at", "NULL", "1")
            ->setPerPage(100)
            ->AddYiiExpandField("v2ComponentsExtra")
            ->AddYiiExpandField("v2ComponentsExtra.materials");
    } else {
        request->setPerPage(1000);
    }
    for (const QString &id : ids)
        request->AddFilter(form.id, "in", id, true);
    return *request;
}

// The part of a request that runs in a background thread. It has its own data, because the community may
// change meanwhile.
class Batch {
public:
    Batch(Kind kind, QStringList ids, std::shared_ptr<ModelIndexDB_V2> store)
        : ids(std::move(ids)), m_kind(kind), m_store(std::move(store))
    {}

    QStringList ids;
    bool isKept = false;
    QStringList meshes, properties; // hashes that components refer to and that aren't cached

    // Reduces ids to those that must be fetched, and reads the hashes of the others from their
    // cached records, since a component can be current while its meshes are still missing. If only
    // B of A, B and C is missing, ids becomes B, and A and C are read here.
    void dropCurrent()
    {
        const QStringList all = std::exchange(ids, m_store->missing(m_folders[m_kind], ids, true));
        const QSet<QString> missing(ids.begin(), ids.end());
        Hashes hashes;
        for (const QString &id : all) {
            const auto row = missing.contains(id) ? nullptr : m_store->Read(m_folders[m_kind] + '/' + id);
            if (auto record = row ? parseJson(row->value) : std::nullopt)
                hashes.readFrom(std::move(*record));
        }
        lookFor(hashes);
    }

    // Keeps a page as a whole or not at all: if it isn't an array, or one record has no string as
    // its id, nothing is written and isKept stays false.
    void keep(const QByteArray &page)
    {
        std::optional<boost::json::value> records = parseJson(page);
        if (!records || !records->is_array())
            return;
        QList<J_v2IndexedDB> rows;
        Hashes hashes;
        for (boost::json::value &record : records->get_array()) {
            const auto *id =
                record.is_object() ? record.get_object().if_contains(formOf(m_kind).id) : nullptr;
            if (!id || !id->is_string())
                return;
            J_v2IndexedDB &row = rows.emplace_back();
            // Must have the same form as DetailRequest::key(), by which the record is looked up
            // later.
            row.key =
                m_folders[m_kind] + '/' + QString::fromUtf8(id->get_string().data(), id->get_string().size());
            row.edition = m_edition;
            // The text has to be made before readFrom(), which moves the record away.
            row.value = jsonText(record);
            if (m_kind == DetailRequest::Extras)
                hashes.readFrom(std::move(record));
        }
        isKept = m_store->Write(rows);
        lookFor(hashes);
    }

private:
    // Sets, so a hash that several components of the batch share is looked up once.
    struct Hashes {
        QSet<QString> meshes, properties;

        void readFrom(boost::json::value &&record)
        {
            J_v2componets component;
            JsonReader(JsonReader::Replies).readParsed(std::move(record), component);
            if (!component.V2ComponentsExtra)
                return;
            const auto add = [](QSet<QString> &all, const QStringList &more) {
                for (const QString &hash : more)
                    all.insert(hash);
            };
            add(properties, component.V2ComponentsExtra->propreties);
            for (const J_v2Mesh &group : component.V2ComponentsExtra->meshes)
                add(meshes, group.Meshes);
        }
    };

    void lookFor(const Hashes &hashes)
    {
        meshes += m_store->missing(m_folders[DetailRequest::Meshes], hashes.meshes.values(), false);
        properties += m_store->missing(m_folders[DetailRequest::Props], hashes.properties.values(), false);
    }

    const Kind m_kind;
    const std::shared_ptr<ModelIndexDB_V2> m_store;
    // Initialised from m_store, which must therefore be declared before it. The edition and the
    // folders are fixed when the batch is created, so the rows written after the reply still
    // belong to the state in which the request began.
    const int m_edition = m_store->edition();
    const QString m_folders[3] = {DetailRequest::folder(DetailRequest::Extras),
                                  DetailRequest::folder(DetailRequest::Meshes),
                                  DetailRequest::folder(DetailRequest::Props)};
};

} // namespace

QString DetailRequest::folder(Kind kind) { return formOf(kind).folder(); }

QString DetailRequest::key(Kind kind, const QString &id) { return folder(kind) + '/' + id; }

TaskOf<DetailRequest::Result> DetailRequest::send(Kind kind, QStringList ids,
                                                  std::shared_ptr<ModelIndexDB_V2> store, Purpose purpose)
{
    Result result;
    const auto batch = std::make_shared<Batch>(kind, ids, store);
    try {
        // The tasks hold the shared pointer themselves, so the batch exists as long as the
        // background work needs it.
        const auto dropCurrent = [=] { batch->dropCurrent(); };
        if (purpose == Download && kind == Extras)
            co_await beside(dropCurrent);
        // If all components were current, nothing is sent and Success keeps its initial true.
        if (!batch->ids.isEmpty()) {
            ModelRequest request = requestFor(kind, batch->ids);
            request.waitsForLine = purpose != View;
            const ModelServer::Page page = co_await ModelServer::ask(request);
            const auto keep = [=] { batch->keep(page.body); };
            if (page.Success)
                co_await beside(keep);
            // False if the request failed, if the page was unusable or if it couldn't be written.
            result.Success = batch->isKept;
        }
    } catch (const SQLiteException &) {
        // Errors of the database are carried in the result, so that the caller can tell them from
        // a failed request. Other exceptions leave the coroutine.
        result.Success = false;
        result.error = std::current_exception();
    }
    result.meshes = batch->meshes;
    result.properties = batch->properties;
    co_return result;
}
