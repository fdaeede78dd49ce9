#include "viewer/store/DetailRequest.h"

#include "bimkit/records/J_v2componets.h"
#include "core/net/RestServerCommunicator.h"
#include "core/settings/MainSetting.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonText.h"
#include "platform/time/Beside.h"
#include "viewer/store/FrameShare.h"
#include "viewer/store/ModelIndexDB_V2.h"
#include "viewer/store/ModelServer.h"

namespace {

struct Form {
    const char *list;
    const char *id;
    QString (*folder)();
};

const Form &formOf(DetailRequest::Kind kind)
{
    static const Form forms[] = {{"componets", "guid", MainSetting::LocalDataPath_Company_Extras},
                                 {"meshes", "hash", MainSetting::LocalDataPath_Company_Meshes},
                                 {"properties", "hash", MainSetting::LocalDataPath_Company_Props}};
    return forms[kind];
}

RestRequest requestFor(DetailRequest::Kind kind, const QStringList &ids)
{
    const Form &form = formOf(kind);
    const auto request = RestServerCommunicator::Get()->setRequestPoint(form.list);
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

struct Hashes {
    QStringList meshes, properties;

    void readFrom(boost::json::value &&record)
    {
        J_v2componets component;
        JsonReader(JsonReader::Replies).readParsed(std::move(record), component);
        if (!component.V2ComponentsExtra)
            return;
        properties += component.V2ComponentsExtra->propreties;
        for (const J_v2Mesh &group : component.V2ComponentsExtra->meshes)
            meshes += group.Meshes;
    }
    void addTo(DetailRequest::Result &result) const
    {
        result.meshes += meshes;
        result.properties += properties;
    }
};

// What one page brought.
struct Rows {
    QList<J_v2IndexedDB> rows;
    Hashes hashes; // of components
    bool isRead = false;

    void read(const QByteArray &body, const char *idName, const QString &folder, bool areComponents)
    {
        std::optional<boost::json::value> page = parseJson(body);
        if (!page || !page->is_array())
            return;
        for (boost::json::value &record : page->get_array()) {
            const auto *id = record.is_object() ? record.get_object().if_contains(idName) : nullptr;
            if (!id || !id->is_string())
                return;
            J_v2IndexedDB row;
            row.key = folder + '/' + QString::fromUtf8(id->get_string().data(), id->get_string().size());
            row.value = jsonText(record);
            rows.append(std::move(row));
            if (areComponents)
                hashes.readFrom(std::move(record));
        }
        isRead = true;
    }
};

void keep(Rows &read, int edition, ModelIndexDB_V2 &store, DetailRequest::Result &result)
{
    try {
        for (J_v2IndexedDB &row : read.rows)
            row.edition = edition;
        store.Write(read.rows);
    } catch (const SQLiteException &) {
        result.Success = false;
        result.error = std::current_exception();
    }
}

} // namespace

QString DetailRequest::key(Kind kind, const QString &id) { return formOf(kind).folder() + '/' + id; }

Task DetailRequest::send(Kind kind, QStringList ids, std::shared_ptr<ModelIndexDB_V2> store,
                         std::shared_ptr<Result> result)
{
    const QString folder = formOf(kind).folder(); // another community may be current later
    const int edition = store->edition();
    const auto page = std::make_shared<ModelServer::Page>();
    const RestRequest request = requestFor(kind, ids);
    co_await ModelServer::ask(request, page);
    const auto read = std::make_shared<Rows>();
    const char *id = formOf(kind).id;
    const auto parse = [=] { read->read(page->body, id, folder, kind == Extras); };
    if (page->Success)
        co_await beside(parse);
    co_await FrameShare::turn();
    result->Success &= read->isRead && store->isOpen();
    if (store->isOpen())
        keep(*read, edition, *store, *result);
    read->hashes.addTo(*result);
}

Task DetailRequest::readHashes(QList<QByteArray> components, std::shared_ptr<Result> result)
{
    const auto hashes = std::make_shared<Hashes>();
    const auto parse = [=] {
        for (const QByteArray &component : components) {
            if (auto record = parseJson(component))
                hashes->readFrom(std::move(*record));
        }
    };
    co_await beside(parse);
    hashes->addTo(*result);
}
