// Simulates users, colleagues and network failures. All actions depend on a seed, so a failure can be
// repeated:
//
//     build/tests/storage tst_Simulation --seeds 1000          (or --seeds 10 --first 412)
#include "Dice.h"
#include "FullDisk.h"
#include "Seeds.h"
#include "TestDevice.h"
#include "core/settings/MainSetting.h"
#include "platform/data/UUID.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sync/PageDownload.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Equip.h"

#include <QProcess>

#include <csignal>
#include <sqlite3.h>

namespace {

// A community and a module in which the user works. The device is the same for all places.
struct Place {
    OAuthController::HomeType module;
    int community;

    void enter() const
    {
        OAuthController::homeType = module;
        OAuthController::SetCOMID(community);
    }
    std::shared_ptr<Database> database() const
    {
        return module == OAuthController::RSC ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
    }
};
const std::vector<Place> places{
    {OAuthController::RSC, 27}, {OAuthController::AST, 27}, {OAuthController::RSC, 15}};
// Problems that may occur while a process runs. They may prevent the device from saving some responses.
enum Trouble { DiskIsFull, UserLeaves, None };
using Status = DB_Rsc_Post::f_statusEnum;
using Progress = DB_Rsc_Post::f_progressEnum;
constexpr int shared = 6;         // all users change the first 6 reports, vendors and equipment lines
const QString theirPhoto = "png"; // file extension of photos that others have taken of facilities
const QString held = "/held"; // this file exists while a response waits until the user has saved something

// Kills the process at a commit: before it is written, or immediately afterwards.
struct Death {
    static inline int commits = -1;
    static inline bool after = false;

    static void arm() { sqlite3_auto_extension(reinterpret_cast<void (*)()>(watch)); }
    static int watch(sqlite3 *database, char **, const void *)
    {
        const auto onProfile = [](unsigned, void *, void *statement, void *) {
            const char *text = sqlite3_sql(static_cast<sqlite3_stmt *>(statement));
            if (after && text && std::string_view(text).starts_with("commit") && --commits == 0)
                std::raise(SIGKILL);
            return 0;
        };
        const auto onCommit = [](void *) {
            if (!after && --commits == 0)
                std::raise(SIGKILL);
            return 0;
        };
        sqlite3_trace_v2(database, SQLITE_TRACE_PROFILE, onProfile, nullptr);
        sqlite3_commit_hook(database, onCommit, nullptr);
        return SQLITE_OK;
    }
};

// Saves records with unique texts, and logs them in a journal.
class User {
public:
    User(const QString &folder, int seed)
        : m_dice(seed), m_name('s' + QString::number(seed) + '-'), m_journal(folder + "/journal")
    {
        m_journal.open(QFile::Append);
    }

    // Chooses one of the open forms, and saves it again.
    void saveAgain()
    {
        if (!m_forms.isEmpty())
            attempt(m_dice.pick(m_forms));
    }

    void save()
    {
        attempt([this] {
            look<DB_Facility>({&DB_Facility::remark, &DB_Facility::spec});
            look<DB_Asset>({&DB_Asset::remark, &DB_Asset::specification});
            look<DB_Maintenance_Record>({&DB_Maintenance_Record::remark});
            OAuthController::homeType == OAuthController::RSC ? saveRepair() : saveAsset();
        });
    }

private:
    void attempt(std::function<void()> work) // by value, because the list of forms may grow
    {
        try {
            work();
        } catch (const SQLiteException &) { // the disk is full; the app would show an error
            m_photos.clear();
        }
    }

    void saveAsset() { edit<DB_Asset>(m_dice.roll(2) ? &DB_Asset::remark : &DB_Asset::specification); }

    void saveRepair()
    {
        switch (m_dice.roll(12)) {
        case 11:
            return askForAcceptance();
        case 10:
            return takeUp();
        case 9:
        case 8:
            return changePhoto();
        case 7:
            return saveAgain();
        case 0: {
            DB_Rsc_Post_NewPost report;
            report.comid = QString::number(OAuthController::COMID());
            report.company_id = "0";
            report.p_company_id = "3";
            report.p_type = "1";
            report.f_type = "2";
            report.pics = JsonColumn::text(photos());
            const auto reports = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Post>();
            if (!reports.isEmpty() && m_dice.roll(2))
                report.reply_to = QString::number(m_dice.pick(reports)->id);
            return save(report, &DB_Rsc_Post_NewPost::f_content);
        }
        case 1:
            return edit<DB_Facility>(m_dice.roll(2) ? &DB_Facility::remark : &DB_Facility::spec);
        case 2: {
            DB_Maintenance_Record record;
            record.comid = OAuthController::COMID();
            record.maintain = record.equip_seq = 1;
            record.c_date = DateTime(2026, 12, 23, 8);
            record.SetPics(images<DB_Maintenance_Record::MainteanceImg>());
            return save(record, &DB_Maintenance_Record::remark);
        }
        case 3: {
            DB_Patrol_Check_Log log;
            log.comid = OAuthController::COMID();
            log.date = DateTime(2026, 12, 23, 9);
            log.SetPics(images<DB_Patrol_Check_Log::PatrolImg>());
            return save(log, &DB_Patrol_Check_Log::answers);
        }
        case 4:
            return edit<DB_Inventory_Check_Record>(&DB_Inventory_Check_Record::remark, [this](auto &count) {
                count.AddPics(images<DB_Maintenance_Record::MainteanceImg>());
            });
        case 5:
            return edit<DB_Rsc_Equip>(&DB_Rsc_Equip::e_desc, [this](auto &line) { photograph(line); });
        default:
            return edit<DB_Maintenance_Record>(&DB_Maintenance_Record::remark);
        }
    }

    // Adds a photo to an equipment line. The user fills at most two of its three photo places.
    void photograph(DB_Rsc_Equip &line)
    {
        inter_DB_Rsc_Equip view(std::make_shared<DB_Rsc_Equip>(line), QString());
        QStringList names;
        for (const auto &image : view.GetImages())
            names << image.FileName;
        const auto own = std::ranges::count_if(
            names, [](const QString &name) { return !name.isEmpty() && !name.startsWith("others"); });
        if (own >= 2 || !names.contains(""))
            return;
        names[names.indexOf("")] = photos(1).value(0, "");
        view.ReplaceImage(names);
        line.e_pics = view.Rsc_Equip->e_pics;
    }

    void takeUp()
    {
        const auto reports = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Post>().mid(0, shared);
        const auto report = reports.isEmpty() ? nullptr : m_dice.pick(reports);
        if (!report || report->f_statusE() != Status::新件)
            return;
        report->Set_f_statusE(Status::執行);
        db_inter::SaveStep(*report);
        m_journal.write("Taken: " + QByteArray::number(report->id) + '\n');
        m_journal.flush();
    }

    void askForAcceptance()
    {
        const auto database = DB_TableBase_rsc::I();
        const auto vendors = database->GetItems<DB_Rsc_Vendor_Mapping>().mid(0, shared);
        const auto vendor = vendors.isEmpty() ? nullptr : m_dice.pick(vendors);
        const auto report = vendor ? database->Find<DB_Rsc_Post>("id", vendor->rsc_id) : nullptr;
        if (!report || vendor->progress != int(Progress::處理中))
            return;
        DB_Rsc_Validate request;
        request.rsc_id = report->id;
        request.desc = m_name + QString::number(++m_count) + '.';
        vendor->progress = int(Progress::申請驗收);
        db_inter::SaveStep(*vendor, [&] {
            if (report->f_statusE() != Status::結案) {
                report->Set_f_statusE(Status::等待驗收);
                db_inter::Save(*report);
            }
            db_inter::Save(request);
        });
        m_journal.write(("Step:" + QString::number(vendor->id) + ' ' + request.desc + " \n").toUtf8());
        m_journal.flush();
    }

    // Checks that the rows that pages show contain the texts of unsent edits.
    template<class Record> void look(const std::vector<QString Record::*> &texts)
    {
        const auto database = db_inter::FindTable<Record>();
        const TableMapping &mapping = TableMapping::of(recordType<Record>());
        QMap<QString, std::shared_ptr<Record>> waiting;
        for (const auto &saved : database->template GetNewDataItems<Record>())
            waiting[mapping.key(saved.get()).toString()] = saved;
        waiting.remove("");
        for (const auto &[key, saved] : waiting.asKeyValueRange()) {
            const auto shown = database->template Find<Record>(mapping.PK->name, key);
            for (const auto text : texts) {
                if (shown && (*shown).*text != (*saved).*text)
                    m_journal.write(("Hidden: " + (*saved).*text + '\n').toUtf8());
            }
        }
        m_journal.flush();
    }

    // Uses only two facilities, so that a place is often changed again before its photo is sent. They aren't
    // among the first ones, because others delete those.
    void changePhoto()
    {
        const auto facilities = DB_TableBase_rsc::I()->GetItems<DB_Facility>().mid(25, 2);
        if (facilities.isEmpty())
            return;
        const auto facility = m_dice.pick(facilities);
        int place = 1;
        for (const PhotoSlot &photo : inter_DB_Facility(facility).GetFacilityPics())
            place += photo.full.endsWith(theirPhoto); // skips the photos of others
        const QByteArray photo = (m_name + "photo" + QString::number(++m_count)).toUtf8();
        inter_DB_Facility(facility).UploadFacilityPic(place, photo);
        m_journal.write("Place:" + QByteArray::number(facility->seq) + ' ' + photo.toBase64() + " \n");
        m_journal.flush();
    }

    template<class Record>
    void edit(QString Record::*text, const std::function<void(Record &)> &change = [](Record &) {})
    {
        const auto rows = db_inter::FindTable<Record>()->template GetItems<Record>();
        if (rows.isEmpty())
            return;
        const Record shown = *m_dice.pick(rows);
        Record record = shown;
        change(record);
        save(record, text, shown);
    }

    // Saves a record, and writes "identity text photo photo" into the journal. This entry replaces earlier
    // ones with the same identity. New records are identified by their UUID until the server assigns a key.
    template<class Record>
    void save(Record record, QString Record::*text,
              const std::optional<std::type_identity_t<Record>> &shown = {})
    {
        record.*text = m_name + QString::number(++m_count) + '.';
        Record saved = record;
        if (shown) {
            const auto now = db_inter::AsItIs(std::make_shared<Record>(record));
            db_inter::SaveEdit(*shown, record, *now);
            saved.UUID = now->UUID;
        } else {
            db_inter::Save(saved);
        }
        const TableMapping &mapping = TableMapping::of(recordType<Record>());
        const bool hasKey = mapping.PK && !mapping.key(&saved).isEmpty();
        const QString identity =
            hasKey ? recordType<Record>().name + ':' + mapping.key(&saved).toString() : saved.UUID;
        m_journal.write((identity + ' ' + record.*text + ' ' + m_photos.join(' ') + '\n').toUtf8());
        if (hasKey)
            m_journal.write((saved.UUID + " replaced\n").toUtf8());
        m_journal.flush();
        record.UUID = saved.UUID; // an open form doesn't get the key that the server assigns
        m_forms.append([=, this, isEdit = shown.has_value(), photos = std::exchange(m_photos, {})] {
            if (!isEdit) // an edit only saves the text again
                m_photos = photos;
            save(record, text, isEdit ? std::optional(record) : std::nullopt);
        });
    }

    QStringList photos(int most = 2)
    {
        QStringList paths;
        QDir().mkpath(PhotoFiles::newPosts());
        for (int i = m_dice.roll(most + 1); i > 0; --i) {
            const QString bytes = m_name + "photo" + QString::number(++m_count);
            paths << PhotoFiles::newPosts() + newUUID() + ".png";
            WholeFile::write(paths.last(), bytes.toUtf8());
            m_photos << bytes;
        }
        return paths;
    }
    template<class Image> QList<Image> images()
    {
        QList<Image> images;
        for (const QString &path : photos()) {
            images.emplaceBack();
            images.last().name = path;
        }
        return images;
    }

    Dice m_dice;
    const QString m_name;
    QFile m_journal;
    QStringList m_photos; // photos of the record that is saved next
    QList<std::function<void()>> m_forms;
    int m_count = 0;
};

void describeNetwork()
{
    MainSetting::SilentSeconds = 1.5;
    PageDownload::MostRows = 25;
    PageDownload::MostAtOnce = 1; // keeps the order of requests reproducible
}

// Runs in the process that may be killed: the user saves records, also during a synchronisation.
int live(const QString &folder, int seed, const Place &place, Trouble trouble)
{
    SettingFile::LocalDataPath = folder;
    Deployment::Load(folder + "/deployment.json");
    Clock::stepByHand(true);
    Debug2::DebugEnabled = false;
    registerPlatformTypes();
    listenToSignIn();
    describeNetwork();
    place.enter();
    Dice dice(seed);
    if (dice.roll(2)) {
        Death::commits = 1 + dice.roll(300);
        Death::after = dice.roll(2);
        Death::arm();
    }
    User user(folder, seed);
    for (int i = dice.roll(3) ? dice.roll(20) : 100 + dice.roll(50); i > 0; --i)
        user.save();
    const auto database = place.database();
    std::optional<FullDisk> full;
    if (trouble == DiskIsFull)
        full.emplace(20'000 + dice.roll(400'000));
    database->OnSyncProgress.add([&](DB_TableBase::InfoState, const QString &, float) {
        if (trouble == UserLeaves && dice.roll(60) == 0)
            OAuthController::Logout();
        if (OAuthController::COMID() && dice.roll(15) == 0)
            user.save();
    });
    const TaskHandle running = TaskHost::Instance()->start(database->SyncAll());
    TestDevice::runUntil([&] {
        if (QFile::exists(folder + held)) {
            if (OAuthController::COMID())
                user.saveAgain();
            QFile::remove(folder + held);
        }
        return !running.running();
    });
    TestDevice::close();
    SettingFile::WaitForWriters(); // the app also waits for unsaved settings when it exits
    return 0;
}

// Other users, who may change rows on the server whenever a request arrives. This class also kills the
// device's process at random.
class Others {
public:
    Others(PracticeCompany &company, const QString &folder, int seed)
        : m_company(company), m_folder(folder), m_dice(seed)
    {}

    // Changes rows while the device is off. All changes must still exist at the end.
    void work()
    {
        const QString text = "others-" + QString::number(++m_count);
        const auto reports = m_company.tables().all<DB_Rsc_Post>(community).mid(0, shared);
        const auto vendors = m_company.tables().all<DB_Rsc_Vendor_Mapping>(community).mid(0, shared);
        const auto lines = m_company.tables().all<DB_Rsc_Equip>(community).mid(0, shared);
        if (reports.isEmpty() || vendors.isEmpty() || lines.isEmpty())
            return;
        const int report = m_dice.pick(reports).id, vendor = m_dice.pick(vendors).id;
        set(m_dice.pick(reports).id, "title", &DB_Rsc_Post::f_title, text);
        set(m_dice.pick(reports).id, "contact", &DB_Rsc_Post::contact_user, text);
        set(m_dice.pick(reports).id, "urgency", &DB_Rsc_Post::speed_name, text);
        set(m_dice.pick(reports).id, "date", &DB_Rsc_Post::scheduled_completion_date,
            DateTime(2027, 1, 1 + m_dice.roll(28)));
        set(m_dice.pick(vendors).id, "view", &DB_Rsc_Vendor_Mapping::can_view, m_count);
        set(m_dice.pick(lines).id, "condition", &DB_Rsc_Equip::e_condition, m_count);
        photograph(m_dice.pick(lines), text);
        photographFacility(text);
        if (m_dice.roll(3) == 0)
            set(report, "state", &DB_Rsc_Post::f_status, int(Status::結案));
        if (m_dice.roll(3) == 0) {
            set(vendor, "progress", &DB_Rsc_Vendor_Mapping::progress, int(Progress::驗收通過));
            const int work = m_company.tables().find<DB_Rsc_Vendor_Mapping>(vendor)->rsc_id;
            if (const auto *report = m_company.tables().find<DB_Rsc_Post>(work);
                report && report->f_statusE() == Status::新件)
                m_company.tables().change<DB_Rsc_Post>(
                    work, [](DB_Rsc_Post &row) { row.Set_f_statusE(Status::執行); });
        }
    }
    QStringList undone() const
    {
        QStringList undone;
        for (const auto &[name, holds] : m_work.asKeyValueRange()) {
            if (!holds())
                undone << "undone: " + name;
        }
        return undone;
    }

    int community = 0;
    qint64 device = 0; // ID of the device's process; 0 if it isn't running
    // Indexes of requests whose responses the device may not have received or saved.
    QSet<qsizetype> lastRequests;

    void act(const SeenRequest &request)
    {
        if (device && request.path.contains("upload") && m_dice.roll(3) == 0)
            return letSave();
        // Deletes a facility between the requests for two pages of rows.
        if (request.field("page").toInt() > 0 && m_dice.roll(3) == 0)
            return remove(m_company.tables().all<DB_Facility>(community).mid(0, 20), &DB_Facility::seq);
        ServerTables &tables = m_company.tables();
        switch (m_dice.roll(40)) {
        case 6:
            for (const DB_Facility &each : tables.all<DB_Facility>(community))
                change(QList{each}, &DB_Facility::seq, &DB_Facility::name);
            return;
        case 0:
            return change(tables.all<DB_Facility>(community), &DB_Facility::seq, &DB_Facility::name);
        case 1:
            return change(tables.all<DB_Maintenance_Record>(community), &DB_Maintenance_Record::seq,
                          &DB_Maintenance_Record::cause);
        case 2:
            return remove(tables.all<DB_Facility>(community), &DB_Facility::seq);
        case 3:
            return remove(tables.all<DB_Patrol_Check_Log>(community), &DB_Patrol_Check_Log::id);
        case 4: {
            DB_Facility facility = m_dice.pick(tables.all<DB_Facility>(community));
            facility.seq = 0;
            facility.sync_time = {};
            tables.add(facility);
            return;
        }
        case 7:
            return remove(tables.all<DB_Rsc_Post>(community), &DB_Rsc_Post::id);
        case 5:
            if (device && m_dice.roll(6) == 0)
                ::kill(pid_t(std::exchange(device, 0)), SIGKILL);
        }
    }

private:
    template<class Record, class Value>
    void set(int key, const QString &name, Value Record::*column, const Value &value)
    {
        m_company.tables().change<Record>(key, [&](Record &row) { row.*column = value; });
        m_work[recordType<Record>().name + ' ' + QString::number(key) + ' ' + name] = [=, this] {
            const Record *row = m_company.tables().find<Record>(key);
            return !row || row->*column == value;
        };
    }

    void photograph(const DB_Rsc_Equip &line, const QString &name)
    {
        const QString places = line.e_pics.isEmpty() ? DB_Rsc_Equip().e_pics : line.e_pics;
        const qsizetype free = places.lastIndexOf(R"("")");
        if (free < 0 || places.contains("others"))
            return;
        m_company.tables().change<DB_Rsc_Equip>(
            line.id, [&](DB_Rsc_Equip &row) { row.e_pics = QString(places).insert(free + 1, name); });
        m_work["photo " + name] = [=, this, id = line.id] {
            const auto *row = m_company.tables().find<DB_Rsc_Equip>(id);
            return !row || row->e_pics.contains('"' + name + '"');
        };
    }

    // Takes a photo of a facility without photos. The device may do the same before it downloads this one.
    void photographFacility(const QString &name)
    {
        ServerTables &tables = m_company.tables();
        const auto facilities = tables.all<DB_Facility>(community).mid(25, 2);
        if (facilities.isEmpty())
            return;
        DB_Facility_Pic photo;
        photo.comid = community;
        photo.equip_seq = m_dice.pick(facilities).seq;
        photo.pic_order = 1;
        photo.pic_md5 = QCryptographicHash::hash(name.toUtf8(), QCryptographicHash::Md5).toHex();
        photo.pic_ext = theirPhoto;
        photo.is_del = "0";
        const auto photos = tables.all<DB_Facility_Pic>(community);
        if (std::ranges::find(photos, photo.equip_seq, &DB_Facility_Pic::equip_seq) != photos.end())
            return;
        const int id = tables.add(photo).id;
        m_work["photo of facility " + QString::number(photo.equip_seq)] = [=, this] {
            return m_company.tables().find<DB_Facility_Pic>(id)->pic_md5 == photo.pic_md5;
        };
    }

    void letSave()
    {
        WholeFile::write(m_folder + held, "");
        for (int i = 0; i < 500 && QFile::exists(m_folder + held); ++i)
            QThread::msleep(1);
        QFile::remove(m_folder + held);
    }

    template<class Record, class Key>
    void change(const QList<Record> &rows, Key Record::*key, QString Record::*text)
    {
        if (!rows.isEmpty())
            m_company.tables().change<Record>(m_dice.pick(rows).*key, [&](Record &row) {
                row.*text = "by others " + QString::number(++m_count);
            });
    }
    template<class Record, class Key> void remove(const QList<Record> &rows, Key Record::*key)
    {
        if (!rows.isEmpty())
            m_company.tables().remove<Record>(m_dice.pick(rows).*key);
    }

    PracticeCompany &m_company;
    const QString m_folder;
    Dice m_dice;
    int m_count = 0;
    // A name for each change, with a function that checks whether the change still exists.
    QMap<QString, std::function<bool()>> m_work;
};

Fault fault(Dice &dice)
{
    static const std::vector<std::string> uploads{"equipments/api-upload", "sync/api-upload", "v1/image/",
                                                  "v1/image/", "api-create-rsc-post"};
    static const std::vector<std::string> others{"api-download", "api-get-keys", "api-get-synctime",
                                                 "api-login"};
    Fault fault{.path = dice.pick(dice.roll(8) ? uploads : others),
                .spares = dice.roll(4),
                .times = 1 + dice.roll(8)};
    fault.early = dice.roll(2);
    switch (dice.roll(8)) {
    case 0:
        fault.silent = true;
        fault.times = 1;
        break;
    case 1:
        fault.drop = true;
        break;
    case 2:
        fault.cutAfter = 40;
        break;
    case 3:
    case 4:
        fault.page = true;
        break;
    default:
        fault.status = 500;
    }
    return fault;
}

// True if the request contains the saved text. After a merge, a field may contain several texts, one per
// line.
bool carries(const SeenRequest &request, const QString &text)
{
    return std::ranges::any_of(request.fields,
                               [&](const auto &field) { return field.second.split('\n').contains(text); });
}

// The number of the process that has saved a text, and the number of the text in that process. Zeros if the
// text isn't from the user.
std::pair<int, int> timeOf(const QString &save)
{
    static const QRegularExpression text("^s(\\d+)-(\\d+)\\.$");
    const auto match = text.match(save);
    return {match.captured(1).toInt(), match.captured(2).toInt()};
}

// The newest saved text in a request, which may also contain earlier texts in other fields.
QString saveOf(const SeenRequest &request)
{
    QString last;
    for (const auto &[name, value] : request.fields) {
        for (const QString &line : value.split('\n')) {
            if (timeOf(line) > timeOf(last))
                last = line;
        }
    }
    return last;
}

// True if the saved text or photo may be missing on the server, because its row or report was deleted, or
// because others have performed the same step first.
bool isOfDeletedRow(const QString &identity, PracticeCompany &company)
{
    if (identity.startsWith("Place:") || identity.startsWith("DB_Facility:"))
        return !company.tables().find<DB_Facility>(identity.section(':', 1).toInt());
    const ServerTable &rounds = *company.tables().find(recordType<DB_Patrol_Check_Log>());
    if (identity.startsWith("DB_Patrol_Check_Log:"))
        return !rounds.rows.contains(identity.section(':', 1));
    if (const auto taken = rounds.uploaded.find(identity); taken != rounds.uploaded.end())
        return !rounds.rows.contains(taken->second);
    if (identity.startsWith(
            "Step:")) { // true if the row was deleted, or if others have performed the step first
        const auto *vendor = company.tables().find<DB_Rsc_Vendor_Mapping>(identity.section(':', 1).toInt());
        return !vendor || vendor->progress == int(Progress::驗收通過) ||
               !company.tables().find<DB_Rsc_Post>(vendor->rsc_id);
    }
    if (identity.section(':', 0, 0) != recordType<DB_Rsc_Equip>().name)
        return false;
    const auto *line = company.tables().find<DB_Rsc_Equip>(identity.section(':', 1).toInt());
    return line && !company.tables().find<DB_Rsc_Post>(line->rsc_id);
}

// True if the request's photo columns contain at least this number of names from the server. Reports and
// counts send their photos separately.
bool namesPhotos(const SeenRequest &request, qsizetype count)
{
    static const QRegularExpression name("[0-9a-f]{32}");
    return std::ranges::none_of(request.fields, [&](const auto &field) {
        return field.first.endsWith("pics]") && !field.first.startsWith("RscPost") &&
               field.second.count(name) < count;
    });
}

bool isOf(const SeenRequest &request, const QString &identity)
{
    for (const auto &schemes : {DB_TableBase_rsc::Schemes(), DB_TableBase_ast::Schemes()}) {
        for (const RecordType *type : schemes) {
            if (identity.section(':', 0, 0) == type->name)
                return request.field("table") == SyncNames::server(*type) &&
                       request.field(SyncNames::prefix(*type) + '[' + TableMapping::of(*type).PK->name +
                                     ']') == identity.section(':', 1);
        }
    }
    return carries(request, identity);
}

// Checks that each saved record arrived exactly once, with its photos, or that the messages `told` contain
// it.
QStringList checkJournal(const QString &folder, PracticeCompany &company, const QSet<qsizetype> &deaths,
                         const QString &told)
{
    QStringList wrong;
    QMap<QString, QStringList> last;
    const QString journal = QString::fromUtf8(WholeFile::read(folder + "/journal").value_or(QByteArray()));
    const QStringList lines = journal.split('\n');
    const QList<SeenRequest> requests = company.requests();
    QSet<QByteArray> photos;
    for (const QByteArray &bytes : company.photos().sent())
        photos.insert(bytes);
    for (const QString &line : lines) {
        const QStringList words = line.split(' ', Qt::SkipEmptyParts);
        if (words.size() < 2)
            continue;
        if (words[0] == "Hidden:") {
            wrong << words[1] + " is waiting, but pages don't show it";
            continue;
        }
        if (words[0] == "Taken:") {
            const auto *report = company.tables().find<DB_Rsc_Post>(words[1].toInt());
            if (report && report->f_statusE() == Status::新件)
                wrong << "report " + words[1] + " was never taken up";
            continue;
        }
        if (words[1] == "replaced") {
            last.remove(words[0]);
            continue;
        }
        last[words[0]] = words.mid(1);
        int accepted = 0;
        for (qsizetype i = 0; i < requests.size(); ++i) {
            if (!requests[i].accepted || saveOf(requests[i]) != words[1])
                continue;
            if (++accepted > 1)
                wrong << words[1] + " was accepted twice";
            if (requests[i].spoiled || deaths.contains(i))
                accepted = 0; // the device can't know whether the request was accepted
        }
    }
    for (const QString &identity : last.keys()) {
        const QStringList saved = last[identity];
        const bool isOfDeleted = isOfDeletedRow(identity, company) || told.contains(saved[0]);
        // A process that was killed directly after a save may not have logged it.
        const auto isWritten = [&](const QString &photo) { return journal.contains(' ' + photo + ' '); };
        const auto isUnwritten = [&](const SeenRequest &each) {
            if ("Place:" + each.field("equips") == identity)
                return !isWritten(each.field("base64"));
            const QString save = saveOf(each);
            return isOf(each, identity) && timeOf(save) > timeOf(saved[0]) &&
                   !journal.contains(' ' + save + ' ');
        };
        const auto arrived = [&](const SeenRequest &each) {
            return each.accepted && (carries(each, saved[0]) || isUnwritten(each));
        };
        if (std::ranges::none_of(requests, arrived) && !isOfDeleted)
            wrong << saved[0] + " of " + identity + " never arrived";
        QMap<QString, QString> photosAt; // the newest photo that has arrived for each place
        for (const SeenRequest &each : requests) {
            if (each.accepted && "Place:" + each.field("equips") == identity)
                photosAt[each.field("picnum")] = each.field("base64");
            if (each.accepted && carries(each, saved[0]) && !namesPhotos(each, saved.size() - 1) &&
                !isOfDeleted)
                wrong << saved[0] + " arrived without a photo";
        }
        const QStringList shown = photosAt.values();
        if (!isOfDeleted && !shown.isEmpty() && !shown.contains(saved[0]) &&
            std::ranges::all_of(shown, isWritten))
            wrong << "an older photo took the place of " + saved[0];
        const bool isReplaced = std::ranges::any_of(
            requests, [&](const SeenRequest &each) { return each.accepted && isUnwritten(each); });
        for (const QString &photo : saved.mid(1)) {
            if (!photos.contains(photo.toUtf8()) && !isOfDeleted && !isReplaced)
                wrong << saved[0] + " lacks " + photo;
        }
    }
    return wrong;
}

// The killed process may have renewed the token, and each token can only be renewed once.
void takeToken()
{
    UserSetting left;
    left.Load();
    if (left.Token.token_State() != J_Token::empty)
        OAuthController::UserSettingInstance().Token = left.Token;
}

QStringList simulate(int seed)
{
    Dice dice(seed);
    const QTemporaryDir folder;
    PracticeCompany company;
    {
        const auto pause = company.pause();
        ServerTables &tables = company.tables();
        tables.fixClock(TestDevice::freeDay);
        for (const int community : {27, 15}) {
            for (const auto &each : tables.all<DB_Rsc_Post>(community).mid(0, shared))
                tables.change<DB_Rsc_Post>(each.id, [](auto &report) { report.Set_f_statusE(Status::新件); });
            for (const auto &each : tables.all<DB_Rsc_Vendor_Mapping>(community).mid(0, shared))
                tables.change<DB_Rsc_Vendor_Mapping>(
                    each.id, [](auto &vendor) { vendor.progress = int(Progress::處理中); });
        }
    }
    const TestDevice device(folder.path(), company.deployment());
    if (!TestDevice::signIn(company.codeFor("lin.shufen")))
        return {"nobody could sign in"};
    company.forget();

    Others others(company, folder.path(), seed);
    company.beforeAnswers([&](const SeenRequest &request) { others.act(request); });
    for (int life = 0; life < 4; ++life) {
        const int place = dice.roll(int(places.size())), trouble = std::min(dice.roll(12), int(None));
        const qsizetype before = company.requests().size();
        {
            const auto pause = company.pause();
            others.community = places[place].community;
            others.work();
        }
        OAuthController::UserSettingInstance().Save();
        for (int i = dice.roll(9); i > 0; --i)
            company.misbehave(fault(dice));
        // In each process, the first upload of a photo of a facility or of maintenance gets an HTML page as
        // the response, as after an expired sign-in. Random failures rarely affect these uploads.
        for (const char *photos : {"api-upload-facility", "api-upload-maintain"})
            company.misbehave({.path = photos, .times = 1, .early = true, .page = true});
        QProcess process;
        process.setStandardErrorFile(folder.filePath("log"), QIODevice::Append);
        process.start(QCoreApplication::applicationFilePath(),
                      {"tst_Simulation", "--live", folder.path(), "--first",
                       QString::number(seed * 10 + life), "--place", QString::number(place), "--trouble",
                       QString::number(trouble)});
        process.waitForStarted();
        {
            const auto pause = company.pause();
            others.device = process.processId();
        }
        if (!process.waitForFinished(600'000))
            return {"a synchronisation never ended"};
        company.behave();
        takeToken();
        const auto pause = company.pause();
        others.device = 0;
        const bool died = process.exitStatus() == QProcess::CrashExit;
        if (process.exitCode() != (died ? SIGKILL : 0))
            return {"the device crashed", WholeFile::read(folder.filePath("log")).value_or("").right(2000)};
        if (died)
            others.lastRequests.insert(company.requests().size() - 1);
        for (qsizetype i = before; trouble != None && i < company.requests().size(); ++i)
            others.lastRequests.insert(i);
    }
    company.beforeAnswers({});

    describeNetwork();
    MainSetting::SilentSeconds = 60; // the server responds to all requests from now on
    QStringList wrong;
    QString told;
    for (const Place &place : places) {
        place.enter();
        const auto database = place.database();
        const bool waits = database->GetItemsExecuteScalar<DB_NewData>() > 0;
        QString last = TestDevice::synchronise(database);
        // Unsent changes of deleted rows stay on the device until the user deletes them.
        const auto notices = database->GetItems<DB_Notice>();
        for (const auto &notice : notices) {
            told += notice->Text;
            BlockedWork(*database).discard(notice->UUID2);
        }
        if (waits || !notices.isEmpty())
            last = TestDevice::synchronise(database);
        if (last != "同步完成")
            wrong << last;
        wrong << TestDevice::differences(company, *database);
    }
    wrong << others.undone();
    wrong << checkJournal(folder.path(), company, others.lastRequests, told);
    // Photos of facilities stay for some minutes.
    if (!QDir(PhotoFiles::newPosts()).entryList({"*.png"}, QDir::Files).isEmpty())
        wrong << "photo files of sent records remain";
    return wrong + company.notes();
}

} // namespace

static int run(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen"); // so that the test runs without a display
    QGuiApplication app(argc, argv);
    QCommandLineParser options;
    // Together, the default seeds detect each of these faults: a failed upload that counts as accepted, a
    // save that isn't written, a downloaded row that replaces an unsent edit, an HTML page that is mistaken
    // for a photo's name or for success, an edit that undoes changes by others, and a step that is sent
    // although others have already performed it.
    options.addOptions(seedOptions(13, 17));
    options.addOptions({{"live", "Internal: runs the device with the data in this folder.", "folder"},
                        {"place", "Internal: index of the community and module.", "N", "0"},
                        {"trouble", "Internal: index of the additional problem.", "N", "2"}});
    options.process(app);
    if (options.isSet("live"))
        return live(options.value("live"), options.value("first").toInt(),
                    places[size_t(options.value("place").toInt())],
                    Trouble(options.value("trouble").toInt()));

    return runSeeds(options, simulate);
}
static const TestProgram program("tst_Simulation", run);
