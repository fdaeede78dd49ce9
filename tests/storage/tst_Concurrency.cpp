// Simulates two people who work at the same time: the user of this device, and a colleague who changes the
// same rows on the server between any two requests. No change may be lost. All actions depend on a seed, so a
// failure can be repeated:
//
//     build/tests/storage tst_Concurrency --seeds 1000              what the app stands, as in ./test
//     build/tests/storage tst_Concurrency --seeds 100 --with edits,photos --verbose
//     build/tests/storage tst_Concurrency --list                    all kinds of interference
#include "DeviceUser.h"
#include "Interference.h"
#include "TestDevice.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/outbox/Colleagues.h"
#include "storage/sync/PageDownload.h"

#include <QCommandLineParser>

namespace {

using Status = DB_Rsc_Post::f_statusEnum;

template<class Record> Record first(ServerTables &tables) { return tables.all<Record>(27).value(0); }

JointRows makeRows(ServerTables &tables)
{
    JointRows rows;
    for (const auto &facility : tables.all<DB_Facility>(JointRows::community)) {
        if (facility.is_del != "1" && !facility.t_date.isSet() && rows.facilities.size() < 3)
            rows.facilities << facility.seq;
    }
    for (int i = 0; i < 2; ++i) {
        DB_Rsc_Post report;
        report.comid = JointRows::community;
        report.company_id = 3;
        report.threadid = QString(13, QChar('a' + i));
        report.f_title = "report" + QString::number(i);
        report.f_type = int(DB_Rsc_Post::f_typeEnum::管理中心);
        report.Set_f_statusE(i == 0 ? Status::新件 : Status::執行);
        report.c_date = tables.now();
        rows.reports << tables.add(report).id;
        DB_Rsc_Vendor_Mapping vendor;
        vendor.rsc_id = rows.reports.last();
        vendor.assigned_company_id = 3;
        vendor.progress = int(DB_Rsc_Post::f_progressEnum::處理中);
        rows.vendors << tables.add(vendor).id;
        DB_Rsc_Equip line;
        line.rsc_id = rows.reports.last();
        line.comid = JointRows::community;
        line.e_seq = rows.facilities[i];
        rows.lines << tables.add(line).id;
        DB_Rsc_Works works;
        works.comid = JointRows::community;
        works.rsc_id = rows.reports.last();
        works.assigned_company_id = 3;
        rows.works << tables.add(works).id;
    }
    DB_Rsc_Works_Report journal;
    journal.wid = rows.works[0];
    journal.date = DateTime(2027, 1, 5);
    journal.log = "";
    rows.journals << tables.add(journal).id;

    auto round = first<DB_Patrol_Check_Log>(tables);
    round.date = DateTime(2027, 1, 5);
    round.status = 0;
    round.pics = "[]";
    round.sync_time = round.deleted_at = {};
    for (const char *id : {"round1", "round2"}) {
        round.id = id;
        rows.rounds << tables.add(round).id;
    }
    auto count = first<DB_Inventory_Check_Record>(tables);
    for (const int facility : rows.facilities) {
        count.seq = 0;
        count.equip_seq = facility;
        count.Set_equip_check_box(DB_Inventory_Check_Record::equip_check_Enum::待盤點);
        count.e_user = count.remark = count.odd = QString();
        count.sync_time = {};
        rows.counts << tables.add(count).seq;
        count.seq = 0;
        count.Set_equip_check_box(DB_Inventory_Check_Record::equip_check_Enum::盤點異常);
        rows.odd << tables.add(count).seq;
    }
    auto record = first<DB_Maintenance_Record>(tables);
    record.seq = 0;
    record.sync_time = {};
    rows.maintenance << tables.add(record).seq;
    for (const auto &asset : tables.all<DB_Asset>(JointRows::community).mid(0, 2))
        rows.assets << asset.id;
    for (const auto &consumable : tables.all<DB_Consumable>(JointRows::community).mid(0, 2))
        rows.stock[consumable.id] = consumable.inventory;
    rows.consumables = rows.stock.keys();
    return rows;
}

struct Options {
    QSet<QString> kinds;
    bool isVerbose = false;
};

class Simulation {
public:
    Simulation(int seed, const Options &options)
        : m_dice(seed), m_device(m_folder.path(), m_company.deployment()), m_ledger(m_company),
          m_rows(makeRows()), m_colleague(m_company, m_ledger, m_rows, options.kinds, seed + 1),
          m_user(m_ledger, m_rows, seed + 2), m_isVerbose(options.isVerbose)
    {}

    QStringList run()
    {
        if (!TestDevice::signIn(m_company.codeFor("lin.shufen")))
            return {"nobody could sign in"};
        const auto told = Colleagues::told.add([this](const QString &text) { m_ledger.told += text; });
        const bool isAsset = m_dice.roll(4) == 0;
        OAuthController::homeType = isAsset ? OAuthController::AST : OAuthController::RSC;
        OAuthController::SetCOMID(JointRows::community);
        const auto database = isAsset ? DB_TableBase_ast::I() : DB_TableBase_rsc::I();
        TestDevice::synchronise(database);
        m_company.forget();
        for (int round = 0; round < 3; ++round) {
            m_user.finishForms();
            for (int i = m_dice.roll(6); i >= 0; --i)
                m_user.work();
            {
                const auto pause = m_company.pause();
                m_colleague.work();
            }
            log("user offline:", m_user.log);
            log("colleague offline:", m_colleague.log);
            m_company.beforeAnswers([&](const SeenRequest &request) {
                m_colleague.act(request);
                if (m_isVerbose)
                    m_requests << m_colleague.log
                               << "      " + request.path.section('/', -2) + ' ' + request.field("table");
                m_colleague.log.clear();
            });
            const QString last = TestDevice::synchronise(database);
            m_company.beforeAnswers([&](const SeenRequest &request) { m_ledger.watch(request); });
            log("synchronises:", m_requests);
            if (m_isVerbose)
                std::printf("  %s\n", qUtf8Printable(last));
        }
        m_user.finishForms();
        log("user:", m_user.log);
        TestDevice::synchronise(database);
        const QString last = TestDevice::synchronise(database);
        m_ledger.told += last;
        const QStringList wrong = judge(*database, last);
        Colleagues::told.remove(told);
        return wrong;
    }

private:
    QStringList judge(Database &database, const QString &last)
    {
        QStringList wrong, kept;
        if (last != "同步完成" && !last.contains("照片已滿"))
            wrong << "the last synchronisation ended with " + last;
        for (const auto &entry : database.GetItems<DB_NewData>()) {
            m_ledger.waiting += entry->Content;
            const auto type = std::ranges::find(database.Tables, entry->_Type, &RecordType::name);
            const auto record = entry->Record(**type);
            if (const TableMapping &mapping = TableMapping::of(**type); record && mapping.PK)
                kept << entry->_Type + ' ' + mapping.key(record.get()).toString() + ':';
            kept << "waiting: " + entry->_Type + ' ' + entry->UUID2;
        }
        for (const QFileInfo &file : QDir(PhotoFiles::newPosts()).entryInfoList(QDir::Files))
            m_ledger.photoFiles << WholeFile::read(file.filePath()).value_or("");
        // Records that stay on the device differ from the server.
        QStringList differences = TestDevice::differences(m_company, database);
        const bool isTold = m_ledger.told != last || last != "同步完成";
        differences.removeIf([&](const QString &each) {
            return isTold &&
                   std::ranges::any_of(kept, [&](const QString &name) { return each.startsWith(name); });
        });
        return wrong + m_ledger.wrong() + pairs() + stock() + differences + m_company.notes();
    }

    JointRows makeRows()
    {
        const auto pause = m_company.pause();
        m_company.tables().fixClock(DateTime(2027, 1, 1));
        const JointRows rows = ::makeRows(m_company.tables());
        m_ledger.since = DateTime(2027, 1, 1);
        return rows;
    }
    // Finds duplicates: a report has one line per facility, and a work order one journal per day.
    QStringList pairs()
    {
        const auto pause = m_company.pause();
        QSet<QString> seen;
        QStringList pairs;
        const auto add = [&](const QString &name) {
            if (seen.contains(name))
                pairs << "two of " + name;
            seen.insert(name);
        };
        for (const auto &line : m_company.tables().all<DB_Rsc_Equip>(JointRows::community)) {
            if (m_rows.reports.contains(line.rsc_id) && Ledger::isLive(line))
                add(QString("report %1, facility %2").arg(line.rsc_id).arg(line.e_seq));
        }
        for (const auto &journal : m_company.tables().all<DB_Rsc_Works_Report>(JointRows::community)) {
            if (m_rows.works.contains(journal.wid))
                add(QString("works %1, %2").arg(journal.wid).arg(journal.date.toString(u"yyyy-MM-dd")));
        }
        return pairs;
    }

    // The stock must be the initial stock with all changes in the log.
    QStringList stock()
    {
        const auto pause = m_company.pause();
        QMap<int, int> expected = m_rows.stock;
        for (const auto &change : m_company.tables().all<DB_Consumable_Inventory_Log>(JointRows::community)) {
            if (change.sync_time >= m_ledger.since && expected.contains(change.prod_id))
                expected[change.prod_id] -= change.change_amount;
        }
        QStringList wrong;
        for (const auto &[key, pieces] : expected.asKeyValueRange()) {
            const auto *consumable = m_company.tables().find<DB_Consumable>(key);
            if (consumable && consumable->inventory != pieces)
                wrong << QString("consumable %1 has %2 pieces instead of %3")
                             .arg(key)
                             .arg(consumable->inventory)
                             .arg(pieces);
        }
        return wrong;
    }

    void log(const char *title, QStringList &lines) const
    {
        if (m_isVerbose && !lines.isEmpty())
            std::printf("%s\n  %s\n", title, qUtf8Printable(lines.join("\n  ")));
        lines.clear();
    }

    Dice m_dice;
    const QTemporaryDir m_folder;
    PracticeCompany m_company;
    TestDevice m_device;
    Ledger m_ledger;
    const JointRows m_rows;
    Colleague m_colleague;
    DeviceUser m_user;
    const bool m_isVerbose;
    QStringList m_requests;
};

} // namespace

static int run(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen"); // so that it runs without a display
    QGuiApplication app(argc, argv);
    QCommandLineParser parser;
    parser.addOptions({{"seeds", "So many.", "N", "10"},
                       {"first", "The first one.", "N", "1"},
                       {"with", "Also these kinds of interference.", "names"},
                       {"only", "These instead of those that the app stands.", "names"},
                       {"list", "Names all kinds."},
                       {"verbose", "Tells what both people do, and each request."}});
    parser.process(app);
    Options options{.isVerbose = parser.isSet("verbose")};
    for (const Interference &each : interferences) {
        if (each.isHeld && !parser.isSet("only"))
            options.kinds << each.name;
        if (parser.isSet("list"))
            std::printf("%-10s %s %s\n", each.name, each.isHeld ? "on " : "off", each.what);
    }
    for (const char *names : {"with", "only"}) {
        for (const QString &name : parser.value(names).split(',', Qt::SkipEmptyParts))
            options.kinds << name;
    }
    if (parser.isSet("list"))
        return 0;

    Debug2::DebugEnabled = false;
    PageDownload::MostAtOnce = 1; // keeps the order of requests reproducible
    registerPlatformTypes();
    listenToSignIn();
    int failures = 0;
    const int first = parser.value("first").toInt();
    for (int seed = first; seed < first + parser.value("seeds").toInt(); ++seed) {
        const QStringList wrong = Simulation(seed, options).run();
        if (wrong.isEmpty())
            continue;
        ++failures;
        std::printf("Seed %d failed:\n%s\n", seed, qUtf8Printable(wrong.mid(0, 10).join('\n')));
        std::fflush(stdout);
    }
    Stage::close();
    return failures ? 1 : 0;
}
static const TestProgram program("tst_Concurrency", run);
