/*
 * Downloads the model of the current community into a new folder, swaps it for the old model, and
 * fetches the details into their cache if someone wants them. Callers of SyncBIM() share one
 * download: follow() runs it as a separate task, announces the end and raises the flags that the
 * callers wait for. Within run() the order is fixed: readModel() fills the new database, replace()
 * puts it in place, and only then does readDetails() take the component ids from it. The steps
 * report failures as exceptions, which run() turns into a text for the user.
 */
#include "viewer/store/ModelDownload.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/data/JsonWriter.h"
#include "platform/time/Clock.h"
#include "storage/sync/SyncSession.h"
#include "viewer/store/Attempts.h"
#include "viewer/store/ModelIndexDB_V2.h"
#include "viewer/store/ModelPictures.h"
#include "viewer/store/ModelRequests.h"
#include "viewer/store/ModelStore.h"

#include <QDir>

using State = DB_TableBase::InfoState;

namespace {

// An error whose text is shown to the user.
struct DownloadFailure : std::runtime_error {
    using std::runtime_error::runtime_error;
};
const char *const noModel = "[[尚無3D圖資]]";
const char *const readFailed = "[[讀取失敗，請重新下載]]";
const char *const full = "[[儲存失敗，請確認裝置空間後再試一次]]";

// A list keeps its outcome in `error` and `Success`, so this has to follow the reading of each
// one. The stored exception goes first because its type matters: textOf() recognises a full disk
// by it.
template<class List> void requireWhole(const List &list)
{
    if (list.error)
        std::rethrow_exception(list.error);
    if (!list.Success)
        throw std::runtime_error("A list of the model can't be read");
}

TaskOf<QList<J_v2Filename>> readFiles(bool ofDownload)
{
    const auto files = std::make_shared<QList<J_v2Filename>>();
    const auto list = ModelRequests::files();
    // If the list is read from its beginning again, the pages that were already taken must not be
    // in it twice.
    list->begin = [files] { files->clear(); };
    list->take = [files](const QList<J_v2Filename> &page) { files->append(page); };
    co_await ModelList<J_v2Filename>::read(list);
    requireWhole(*list);
    for (J_v2Filename &file : *files) {
        ModelRequest newest = ModelRequests::newest(file.guid);
        newest.waitsForLine = ofDownload; // the download has already received data
        const ModelServer::Page page = co_await ModelServer::ask(newest);
        // One response gives both facts about a file: the total is its number of components, and
        // the first entry has the latest change. An empty list is valid and leaves LastUpdated as
        // it was, while a body that can't be read is a failure.
        const auto components = J_ServerResponseBase_Convert::ToV2List<J_v2componets>(page.body);
        if (!page.Success || !components)
            throw std::runtime_error("The model's size can't be read");
        file.ItemCount = page.TotalCount;
        if (!components->isEmpty())
            file.LastUpdated = components->first().updated_at;
        Debug2::LogFormat("{0} : {1} - {2}", {file.filename, file.ItemCount, file.LastUpdated.toString()});
    }
    co_return *files;
}

TaskOf<float> measure() // in MiB
{
    // A rough estimate from fixed sizes in bytes; pictures and details aren't counted. For
    // example, 100000 components and 200 materials are 18100000 bytes, or about 17.3 MiB.
    constexpr float component = 180, material = 500, MiB = 1048576;
    const QList<J_v2Filename> files = co_await readFiles(false);
    float bytes = 0;
    for (const J_v2Filename &file : files) {
        ModelRequest materials = ModelRequests::GetMatBatch(file.guid)->request;
        materials.waitsForLine = false;
        const ModelServer::Page page = co_await ModelServer::ask(materials);
        if (!page.Success)
            throw std::runtime_error("The model's size can't be read");
        bytes += float(file.ItemCount) * component + float(page.TotalCount) * material;
    }
    co_return bytes / MiB;
}

// An empty `failure` stands for success. SyncBIM() also passes it when no account is signed in, so
// that listeners see an end in this case too.
void tellEnd(const QString &failure)
{
    if (!failure.isEmpty())
        ModelDBProcessor_V2::OnSyncProgress.raise(State::Error, failure, 0);
    const QString text = failure.isEmpty() ? Translator::Translate("[[同步完成]]") : failure;
    Debug2::Log(text);
    ModelDBProcessor_V2::OnSyncProgress.raise(State::Success, text, 1);
}

// The running download, which all callers share.
struct SharedDownload : ModelDownload::Order {
    TaskHandle work;
    QString failure = readFailed; // the text if the download is stopped
};
// Stays set after the end, so Download() still returns the latest handle. The next SyncBIM() after
// that replaces it.
std::shared_ptr<SharedDownload> current;

Task work(std::shared_ptr<SharedDownload> download)
{
    // If the task is stopped while it waits here, nothing is assigned and the initial text
    // remains.
    download->failure = co_await ModelDownload::run(download);
}

// This is a task apart from work(), so StopSync() ends only the work and the steps after the wait
// still run.
Task follow(std::shared_ptr<SharedDownload> download)
{
    download->work = TaskHost::Instance()->start(work(download));
    co_await download->work;
    tellEnd(Translator::Translate(download->failure));
    // Both are raised after a failure as well, or callers would wait forever. They come before
    // wake(), so that a task that looks at them then finds them set.
    download->indexIsOver = download->allIsOver = true;
    Clock::wake();
}

} // namespace

// For the menu and the viewer.

Task ModelDBProcessor_V2::GetAllSizeBIM(std::function<void(std::optional<float>)> MB)
{
    // Remains nullopt if measure() throws. The callback is outside of the `try`, so its own
    // exceptions aren't taken for a failed measurement.
    std::optional<float> size;
    if (OAuthController::User().account.isEmpty()) {
        size = 0;
    } else {
        try {
            size = co_await measure();
        } catch (const std::exception &error) {
            Debug2::LogWarning(error.what());
        }
    }
    MB(size);
}

Task ModelDBProcessor_V2::SyncBIM(std::function<void()> OnComplete, bool DoFull)
{
    if (OAuthController::User().account.isEmpty()) {
        tellEnd({});
    } else {
        if (!current || !current->work.running()) {
            current = std::make_shared<SharedDownload>();
            TaskHost::Instance()->start(follow(current));
        }
        // Holds on to this download, because `current` may point to a later one before the wait is
        // over, and `isOver` points into it.
        const auto download = current;
        // This can only switch the details on. run() looks at it after replace(), so a full
        // request that joins during the index download is still served.
        download->withDetails |= DoFull;
        const bool *isOver = DoFull ? &download->allIsOver : &download->indexIsOver;
        co_await ended({download, isOver});
    }
    // Called after a failure too. Whether it worked is only told by OnSyncProgress.
    if (OnComplete)
        OnComplete();
}

TaskHandle ModelDBProcessor_V2::Download() { return current ? current->work : TaskHandle(); }

void ModelDBProcessor_V2::StopSync()
{
    if (current)
        current->work.stop();
}

bool ModelDBProcessor_V2::ClearBIM()
{
    // The download and both stores use files in these folders, so they are ended before anything
    // is deleted. If the model's folder can't be removed, the details aren't touched.
    StopSync();
    ModelStore::Close();
    J_Extensions::Close();
    if (ModelFolder::ofCommunity().remove() && QDir(ModelIndexDB_V2::DBPath()).removeRecursively())
        return true;
    Debug2::LogWarning("Fail to catch BIM_DB!");
    return false;
}

// The steps of a download.

TaskOf<QString> ModelDownload::run(std::shared_ptr<Order> order)
{
    // A local of the coroutine, so its destructor cleans up however the download ends, including
    // when the task is stopped.
    ModelDownload download;
    QString failure;
    try {
        co_await download.readModel();
        co_await download.replace();
        // From here the new model is usable, and callers who don't want details go on. If the
        // details fail later, an error is reported but the new model stays.
        order->indexIsOver = true;
        Clock::wake();
        if (order->withDetails)
            co_await download.readDetails();
    } catch (const std::exception &error) {
        failure = textOf(error);
    }
    co_return failure;
}

ModelDownload::ModelDownload()
{
    m_awake.emplace();
    // The handler captures `this`, so the object must not be moved or copied while it is
    // subscribed.
    m_line = Attempts::OnLine.subscribe([this](bool isThere) { tellLine(isThere); });
}

ModelDownload::~ModelDownload()
{
    m_folder.forgetNext(); // delete the rest of a failed download
}

void ModelDownload::tell(const QString &text, float percent)
{
    // Remembered so that tellLine() can repeat the current step: with the reason added when the
    // connection is lost, and plain again when it is back. The percentage stays the same in both
    // cases.
    m_told = Translator::Translate(text);
    m_percent = percent;
    Debug2::Log(m_told);
    ModelDBProcessor_V2::OnSyncProgress.raise(State::Info, m_told, m_percent);
}

void ModelDownload::tellLine(bool isThere)
{
    // The connection may be lost for hours, so let the screen turn off.
    if (isThere)
        m_awake.emplace();
    else
        m_awake.reset();
    const QString why = isThere ? QString() : Translator::Translate(OAuthController::SilenceText({}));
    ModelDBProcessor_V2::OnSyncProgress.raise(State::Info, m_told + why, m_percent);
}

QString ModelDownload::textOf(const std::exception &error)
{
    Debug2::LogWarning(error.what());
    // Only these failures have a text meant for the user. The text of any other exception goes
    // just to the log, and the user gets the message for a full disk or a general one.
    if (dynamic_cast<const DownloadFailure *>(&error))
        return error.what();
    const auto *refused = dynamic_cast<const SQLiteException *>(&error);
    if (refused && refused->lacksRoom())
        return full;
    return OAuthController::FailureText(readFailed);
}

Task ModelDownload::readModel()
{
    m_files = co_await readFiles(true);
    if (m_files.isEmpty())
        throw DownloadFailure(noModel);
    TextMap<DateTime> newest;
    for (J_v2Filename &file : m_files) {
        newest.insert(file.guid, file.LastUpdated);
        // writeSite() dereferences `extra` of each file without a check.
        if (!file.extra)
            file.extra.emplace();
    }
    m_state = JsonWriter::write(newest);
    // The order decides in writeSite(), where the first file with a value wins. Files with the
    // same SortOrder keep the order in which the server listed them.
    std::ranges::stable_sort(m_files, {},
                             [](const J_v2Filename &file) { return file.extra ? file.extra->SortOrder : 0; });

    if (!m_folder.begin())
        throw DownloadFailure(full);
    m_next = std::make_shared<ModelDBProcessor_V2>(m_folder.next);
    const auto open = [next = m_next] {
        next->Open();
        next->connection().Execute("pragma synchronous = off"); // replace() flushes everything at the end
    };
    co_await beside(open);
    // Has to come before the first ModelPictures::of(), which looks for pictures in what the new
    // model contains so far.
    writeSite();
    TaskGroup pictures; // downloaded in parallel
    const auto progress = std::make_shared<ModelPictures::Progress>();
    const QStringList plans = ModelPictures::of(*m_next);
    pictures.start(ModelPictures::fetch(plans, m_next, m_folder.path, progress));
    const J_Extensions::Components floors = co_await readFloors();
    // Asked again now that readFloors() has stored the materials. Pictures from the first call are
    // already on their way and are taken out, so they aren't fetched twice.
    QStringList materials = ModelPictures::of(*m_next);
    materials.removeIf([&](const QString &picture) { return plans.contains(picture); });
    pictures.start(ModelPictures::fetch(materials, m_next, m_folder.path, progress));
    co_await FillFL(floors);
    co_await readComponents();
    for (int told = -1; pictures.running(); co_await nextFrame()) {
        // Reports only when the number has changed; -1 makes the first round report. With 30 of
        // 120 pictures done, the bar is at 0.8 + 0.2 * 0.25 = 0.85.
        if (std::exchange(told, progress->done) != progress->done)
            tell("[[下載材質中]]", 0.8f + 0.2f * float(progress->done) / float(progress->all));
    }
}

void ModelDownload::writeSite()
{
    const auto site =
        std::ranges::find_if(m_files, [](const J_v2Filename &file) { return file.extra->DPM > 0; });
    if (site != m_files.end()) {
        const J_v2ExtraField &extra = *site->extra;
        m_next->DPM = extra.DPM;
        m_next->PngX = extra.PngX;
        m_next->PngY = extra.PngY;
        m_next->NorthRotation = extra.NorthRotation;
        m_next->DefaultFloor = extra.FloorDefault;
        m_next->FloorHide = extra.FloorHide;
        // The name of the entry that ModelDBProcessor_V2::readFloors() puts before the real
        // floors.
        m_next->FloorHide << "NA";
        // All three numbers are needed: "12.5,0,-3" sets CamBase, but with "12.5,0" the third part
        // is empty, its conversion fails and CamBase keeps its default.
        const QStringList base = extra.OverviewBase.split(',');
        bool isX = false, isY = false, isZ = false;
        J_Vector place;
        place.x = base.value(0).toFloat(&isX);
        place.y = base.value(1).toFloat(&isY);
        place.z = base.value(2).toFloat(&isZ);
        if (isX && isY && isZ)
            m_next->CamBase = place;
    }
    for (const J_v2Filename &file : m_files) {
        m_next->WholeViewIDs += file.extra->OverviewIDs.split(',', Qt::SkipEmptyParts);
        // The first file that has a value for a floor wins; later files only fill gaps.
        const auto addNew = [](TextMap<QString> &all, const TextMap<QString> &more) {
            for (const auto &[floor, value] : more) {
                if (!all.contains(floor))
                    all.insert(floor, value);
            }
        };
        addNew(m_next->FloorTexture, file.extra->FloorTexture);
        addNew(m_next->LoadPlus, file.extra->LoadPlus);
    }
    m_next->WholeViewIDs.removeDuplicates();
    m_next->WriteSettings();
}

TaskOf<J_Extensions::Components> ModelDownload::readFloors()
{
    // A level that arrives twice replaces itself here, and materials replace their rows in the
    // database, so `begin` has nothing to undo.
    const auto levels = std::make_shared<QMap<QString, J_Extensions::Component>>(); // by guid
    QList<std::shared_ptr<ModelList<J_v2componets>>> floors;
    QList<std::shared_ptr<ModelList<J_v2Material>>> materials;
    TaskGroup lists;
    for (const J_v2Filename &file : m_files) {
        floors << ModelRequests::GetFLBatch(file.guid);
        floors.last()->begin = [] {};
        floors.last()->take = [levels](const QList<J_v2componets> &page) {
            for (const J_v2componets &level : page)
                levels->insert(level.guid, std::make_shared<J_v2componets>(level));
        };
        lists.start(ModelList<J_v2componets>::read(floors.last()));
        materials << ModelRequests::GetMatBatch(file.guid);
        materials.last()->begin = [] {};
        materials.last()->take = [next = m_next](const QList<J_v2Material> &page) {
            next->WriteMaterial(page);
        };
        lists.start(ModelList<J_v2Material>::read(materials.last()));
    }
    // Two lists for each file. With three files there are six, and when four are left the bar is
    // at 0.2 * 2 / 6, or about 0.07.
    const float all = 2 * float(m_files.size());
    while (const int left = lists.running()) {
        tell("[[下載樓層中]]", 0.2f * (all - float(left)) / all);
        co_await lists.end(left - 1);
    }
    for (const auto &list : floors)
        requireWhole(*list);
    for (const auto &list : materials)
        requireWhole(*list);
    co_return levels->values();
}

Task ModelDownload::FillFL(J_Extensions::Components levels)
{
    tell("[[取得樓層詳細資訊]]", 0.3f);
    // Marks cached details as stale if the model on the server has changed.
    const auto follow = [details = J_Extensions::IndexedDB(), state = m_state] { details->follow(state); };
    // Has to be done before fetching: only then are stale details of the levels requested again
    // instead of being taken from the cache.
    co_await beside(follow);
    const auto details = std::make_shared<J_Extensions::Everything>();
    for (const J_Extensions::Component &level : levels)
        details->guids << level->guid;
    co_await fetch(details);
    for (const J_Extensions::Component &level : levels)
        J_Extensions::FillFromCache(*level);
    J_Extensions::FillPropsFromCache(levels);
    m_next->WriteFloor(levels);
    if (m_next->connection().ExecuteScalar<int>("select count(*) from \"DB_v2Floor\"") == 0)
        throw std::runtime_error("The model has no floors"); // the viewer couldn't show it
}

Task ModelDownload::readComponents()
{
    QList<std::shared_ptr<ModelList<J_v2componets_min>>> components;
    TaskGroup lists;
    for (const J_v2Filename &file : m_files) {
        components << ModelRequests::GetCompBatch(file.guid);
        // Removes what an earlier reading of this file has stored, including components that no
        // longer exist. It is limited to the one file because the lists of the others are being
        // written at the same time.
        components.last()->begin = [next = m_next, guid = file.guid] { next->ForgetFacilities(guid); };
        components.last()->take = [next = m_next](const QList<J_v2componets_min> &page) {
            next->WriteFacilities(page);
        };
        lists.start(ModelList<J_v2componets_min>::read(components.last()));
    }
    const auto all = float(m_files.size());
    while (const int left = lists.running()) {
        // This step covers 0.3 to 0.8: with one of four files left it is 0.3 + 0.5 * 3 / 4 =
        // 0.675.
        tell("[[下載元件索引中]]", 0.3f + 0.5f * (all - float(left)) / all);
        co_await lists.end(left - 1);
    }
    for (const auto &list : components)
        requireWhole(*list);
}

Task ModelDownload::replace()
{
    // The shared pointer around the unique one keeps the lambda copyable. From here m_next has no
    // database, so its connection() must not be used any more.
    const auto written = std::make_shared<std::unique_ptr<CopyDatabase>>(m_next->takeDatabase());
    const auto finish = [written, folder = m_folder.next] {
        // Closed first, so that flush() finds everything in the files.
        written->reset();
        return ModelFolder::flush(folder);
    };
    if (!co_await beside(finish))
        throw DownloadFailure(full);
    // Wait until the viewer has closed the old model.
    co_await until([] { return ModelStore::MAP.use_count() <= 1; });
    // The wait above ends when only the store itself still refers to the old model; a running
    // LoadData(), for instance, holds a reference of its own. The old model is closed before its
    // folder is replaced.
    ModelStore::Close();
    if (!m_folder.replace())
        throw std::runtime_error("The old model can't be replaced");
}

Task ModelDownload::readDetails()
{
    const auto all = std::make_shared<J_Extensions::Everything>();
    const auto list = [all, folder = m_folder.path, details = J_Extensions::IndexedDB(),
                       extras = DetailRequest::folder(DetailRequest::Extras)] {
        // A separate object for the new folder, used only to read the ids. It closes its database
        // at the end of this block.
        ModelDBProcessor_V2 model(folder);
        model.Open();
        all->guids = model.GetFacilityIDs();
        // If every component lacks its details, nothing is cached yet and this counts as a first
        // download.
        if (details->missing(extras, all->guids, true).size() == all->guids.size())
            all->purpose = DetailRequest::FirstDownload;
    };
    co_await beside(list);
    // Set after the ids are listed, because `count` is taken now, while `left` follows the list as
    // it shrinks: 250 left of 1000 shows 0.75. It is a plain pointer because the function is
    // stored in `all` itself, and a shared one would keep `all` alive forever.
    all->progress = [this, count = float(all->guids.size()), left = &all->guids] {
        tell("[[下載模型資料中]]", (count - float(left->size())) / count);
    };
    co_await fetch(all);
}

Task ModelDownload::fetch(std::shared_ptr<J_Extensions::Everything> details)
{
    // Only a few of them are requests, the others wait for a frame or are being stored.
    constexpr int mostAtOnce = 20;
    TaskGroup batches;
    // All of these tasks take their work from the same object, so each component is handled by one
    // of them.
    for (int i = 0; i < mostAtOnce; ++i)
        batches.start(J_Extensions::FillAllTask(details));
    co_await batches.end();
    // Requests that didn't get full are left over until all tasks have ended. After a failure they
    // aren't worth sending.
    if (details->Success)
        co_await J_Extensions::FillRestTask(details);
    // Checked after both stages, as either can leave an error. It goes before the general message
    // for the same reason as in requireWhole().
    if (details->error)
        std::rethrow_exception(details->error);
    if (!details->Success)
        throw std::runtime_error("Some details can't be read");
}
