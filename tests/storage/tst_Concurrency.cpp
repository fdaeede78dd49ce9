// Simulates two people who work at the same time: the user of this device, and a colleague who changes the
// same rows on the server between any two requests. No change may be lost. All actions depend on a seed, so a
// failure can be repeated:
//
//     build/tests/storage tst_Concurrency --seeds 1000
//     build/tests/storage tst_Concurrency --seeds 100 --only edits,photos --verbose
//     build/tests/storage tst_Concurrency --list           lists the kinds of interference
#include "Colleague.h"
#include "DeviceClock.h"
#include "DeviceUser.h"
#include "Interference.h"
#include "Seeds.h"
#include "TestDevice.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/sync/PageDownload.h"

#include <QThread>

#include <atomic>

namespace {

// run() fills kinds with all known names when --only is absent. The name "switches" matters beyond
// the colleague: it also lets the user move during a synchronisation and makes judge() sign in
// again as other accounts.
struct Options {
    QSet<QString> kinds = {};
    bool isVerbose = false;
};

class Simulation {
public:
    // Each source of random actions has its own seed, from seed to seed + 4, so that an extra roll
    // by one of them doesn't shift the actions of the others.
    Simulation(int seed, const Options &options)
        : m_dice(seed), m_device(m_folder.path(), m_company.deployment()), m_ledger(m_company),
          m_saved(m_company), m_rows(makeRows(27)), m_otherRows(makeRows(15)),
          m_colleague(m_company, m_ledger, m_rows, options.kinds, seed + 1),
          m_user(m_ledger, m_saved, m_rows, DeviceUser::WithOthers, seed + 2),
          m_userElsewhere(m_ledger, m_saved, m_otherRows, DeviceUser::WithOthers, seed + 3),
          m_kinds(options.kinds), m_isVerbose(options.isVerbose), m_moves(seed + 4)
    {
        const auto pause = m_company.pause();
        // So that no change has a date before the start.
        m_company.tables().fixClock(TestDevice::freeDay.addSeconds(60));
        // These early dates are the reason why judge() advances the device's clock by 60 and
        // synchronises a second time.
        m_company.setHabits({.datesEarly = true});
    }
    // judge() moves the static device clock ahead, and the next seed runs in the same process, so
    // it has to start from a clock that is set back.
    ~Simulation() { DeviceClock::reset(); }

    // Returns the problems found; an empty list means success. In each of three rounds the user
    // and the colleague first work without a connection between them, then the device synchronises
    // while meanwhile() interferes. judge() decides at the end.
    QStringList run()
    {
        if (!TestDevice::signIn(m_company.codeFor(accounts[0])))
            return {"nobody could sign in"};
        const auto told = WorkMessages::arrived.add([this](const QString &text) { hear(text); });
        const auto noticed = WorkMessages::saved.add([this](const QString &text) { m_ledger.told += text; });
        enter(places[m_dice.roll(4) == 0 ? 1 : 0]);
        TestDevice::synchronise(database());
        m_company.forget();
        for (int round = 0; round < 3; ++round) {
            // Forms left open in the round before are finished here, after a synchronisation that
            // may have changed the rows they show.
            user().finishForms();
            work(m_dice.roll(6) + 1);
            {
                const auto pause = m_company.pause();
                m_colleague.work();
            }
            log("user offline:", m_done);
            log("colleague offline:", m_colleague.log);
            m_company.beforeAnswers([this](const SeenRequest &request) { meanwhile(request); });
            synchronise();
            // Replaces meanwhile(), so that requests from here until the next round's
            // synchronisation, and those of judge(), are recorded without interference. Otherwise
            // the final comparison would chase a server that keeps changing.
            m_company.beforeAnswers([this](const SeenRequest &request) {
                m_ledger.watch(request);
                show(request);
            });
            log("synchronises:", m_requests);
        }
        // Must precede judge(), because enter() closes open forms there instead of finishing them.
        user().finishForms();
        log("user:", m_done);
        const QStringList wrong = judge();
        // The temporary folder disappears with this object, so pending writes of settings have to
        // end first.
        SettingFile::WaitForWriters();
        // Both listeners stay until judge() has run, since its synchronisations can still bring
        // messages that count. They must go before this object does, because they capture it.
        WorkMessages::arrived.remove(told);
        WorkMessages::saved.remove(noticed);
        return wrong;
    }

private:
    struct Place {
        OAuthController::HomeType module;
        int community;
    };
    // The order matters: run() starts in one of the first two, and signIn() enters the first place
    // that the account is offered. For the second account that is RSC in 27, for the third AST in
    // 15.
    static constexpr Place places[]{{OAuthController::RSC, 27},
                                    {OAuthController::AST, 27},
                                    {OAuthController::RSC, 15},
                                    {OAuthController::AST, 15}};
    // The first account may open all places, the second one only the first, and the third one only the last.
    static constexpr const char *accounts[]{"lin.shufen", "chen.zhihao", "wang.meiling"};

    static bool isOffered(const Place &place)
    {
        return (place.module == OAuthController::AST ? OAuthController::AST_COMs()
                                                     : OAuthController::RSC_COMs())
            .contains(place.community);
    }
    // The place must be an element of places, because m_visited stores its address and judge()
    // looks it up by address.
    void enter(const Place &place)
    {
        // Has to come before the change of community: user() chooses by the current community, so
        // later it could close the forms of the other simulated user.
        user().closeForms();
        OAuthController::homeType = place.module;
        if (OAuthController::COMID() != place.community)
            OAuthController::SetCOMID(place.community);
        m_visited.insert(&place);
    }
    // A failed sign-in is noted in m_wrong, and the simulation goes on. After either outcome, an
    // account that has never worked must not see notices about blocked work, which belong to
    // somebody else.
    void signIn(const QString &account)
    {
        OAuthController::Logout(); // a sign-in code is only used if nobody is signed in
        if (!TestDevice::signIn(m_company.codeFor(account)))
            m_wrong << account + " couldn't sign in";
        else
            enter(*std::ranges::find_if(places, isOffered));
        for (const auto &notice : BlockedWork(*database()).notices()) {
            if (!m_authors.contains(account))
                m_wrong << account + " has saved nothing, and is told: " + notice->Text;
        }
    }
    // Ask again after each enter() instead of keeping the result, as the module decides which
    // database is meant and a change of community can replace the object.
    static std::shared_ptr<Database> database()
    {
        return OAuthController::homeType == OAuthController::AST ? DB_TableBase_ast::I()
                                                                 : DB_TableBase_rsc::I();
    }

    DeviceUser &user() { return OAuthController::COMID() == m_rows.community ? m_user : m_userElsewhere; }
    // The count may be 0, as move() rolls it; then the account doesn't become an author.
    void work(int forms)
    {
        const auto pause = m_company.pause();
        // Noted before the first form is saved, so that a message about this work never finds its
        // author unknown.
        if (forms > 0)
            m_authors.insert(OAuthController::User().account);
        for (int i = 0; i < forms; ++i)
            user().work();
        m_done << std::exchange(user().log, {});
    }
    void hear(const QString &text)
    {
        m_ledger.told += text;
        const QString &account = OAuthController::User().account; // the account is empty after a logout
        if (!account.isEmpty() && !m_authors.contains(account))
            m_wrong << account + " has saved nothing, but was notified: " + text;
    }

    // Synchronises. If the user changes the community, module or account meanwhile, synchronises there too.
    void synchronise()
    {
        // Runs that were started before a move stay in the list, so the loop also waits for those
        // that began in the place or account the user has left.
        QList<TaskHandle> runs;
        const auto start = [&] { runs << TaskHost::Instance()->start(database()->SyncNext({})); };
        start();
        m_canMove = m_kinds.contains("switches");
        // The condition doubles as the place where this thread serves the server's request to
        // move: meanwhile() sets m_isMoving and waits, and the next check carries out the move and
        // starts a run for the new place.
        TestDevice::runUntil([&] {
            if (m_isMoving) {
                move();
                start();
            }
            return std::ranges::none_of(runs, &TaskHandle::running);
        });
        // Also frees a server thread that still waits in meanwhile() for a move that nobody will
        // make any more.
        m_canMove = false;
    }
    // Changes the community, module or account while the server delays a response.
    void move()
    {
        // Requests caused by the move itself must not ask for another one, because this thread is
        // busy here and couldn't answer.
        m_canMove = false;
        // Leaving happens while the response is still held back, so that it arrives after the user
        // has gone. If the account isn't offered the chosen place, the user stays, but still works
        // and synchronises once more.
        if (m_nextAccount)
            OAuthController::Logout();
        else if (isOffered(*m_nextPlace))
            enter(*m_nextPlace);
        // Releases the server's thread before signIn() and work(), which need the company
        // themselves; otherwise both sides could wait for each other.
        m_isMoving = false;
        if (m_nextAccount)
            signIn(m_nextAccount);
        work(m_dice.roll(3));
        m_canMove = true;
    }

    // Called before each response, on the server's thread.
    void meanwhile(const SeenRequest &request)
    {
        // The roll comes first, so that each request uses up one number whether or not a move is
        // possible at that moment. With the operands swapped, timing would change the sequence and
        // a seed couldn't be repeated.
        if (m_moves.roll(30) == 0 && m_canMove) {
            m_nextAccount = m_moves.roll(3) == 0 ? m_moves.pick(accounts) : nullptr;
            m_nextPlace = &m_moves.pick(places);
            m_requests << "user goes elsewhere";
            // Set last, because move() reads m_nextAccount and m_nextPlace on the other thread as
            // soon as it sees this flag.
            m_isMoving = true;
            // Ends when move() has left the old place, or when synchronise() is over and m_canMove
            // is false.
            while (m_isMoving && m_canMove)
                QThread::usleep(100);
            m_isMoving = false;
        }
        m_colleague.act(request);
        m_requests << std::exchange(m_colleague.log, {}) << std::exchange(m_colleague.late.log, {});
        show(request);
    }
    void show(const SeenRequest &request)
    {
        // Keeps the last two parts of the path: "/a/b/c" becomes "b/c".
        m_requests << "      " + request.path.section('/', -2) + ' ' + request.field("table") + ' ' +
                          request.field("comid");
    }

    // Sends everything that is still waiting in any community and module, and then checks the result.
    QStringList judge()
    {
        {
            // Changes that the colleague has made but that haven't arrived yet must be on the
            // server before the last synchronisations, or the comparison would miss them.
            const auto pause = m_company.pause();
            m_colleague.late.arriveAll();
        }
        // Goes backwards, from index 2 to 0, so that the first account is signed in at the end: it
        // may open all places, which the next loop needs. It signs in even if it has saved
        // nothing. Without "switches" it has never signed out.
        for (int i = int(std::size(accounts)) - 1; i >= 0 && m_kinds.contains("switches"); --i) {
            if (i > 0 && !m_authors.contains(accounts[i]))
                continue;
            signIn(accounts[i]); // all users must receive the messages about their records
            TestDevice::synchronise(database());
        }
        for (const Place &place : places) {
            if (!m_visited.contains(&place))
                continue;
            enter(place);
            // Looks for foreign rows before synchronising again, so that the state left by the
            // simulation itself is checked.
            m_wrong << strangers();
            TestDevice::synchronise(database());
            // Adds up over the places: after four visited places the clock is 240 seconds ahead.
            DeviceClock::ahead += 60; // changes with an early date are only found after a minute
            const QString last = TestDevice::synchronise(database());
            if (last != "同步完成")
                m_wrong << "the last synchronisation ended with " + last;
            m_wrong << differences();
            log("synchronises again:", m_requests);
        }
        const auto photos = m_company.photos().sent();
        for (const auto &[path, bytes] : photos.asKeyValueRange()) {
            // A photo that begins with "photo27" yields "27" and must have been sent to a path
            // that contains "/27/".
            const QByteArray community = bytes.mid(5, 2); // DeviceUser::photo() writes it there
            if (bytes.startsWith("photo") && !path.contains('/' + community + '/'))
                m_wrong << bytes + " was sent to " + path;
        }
        // Photos still on the device aren't lost. The ledger has to know them before its wrong()
        // is called below, just as differences() has already told it what waits in the outbox.
        for (const QFileInfo &file : QDir(PhotoFiles::newPosts()).entryInfoList(QDir::Files))
            m_ledger.photoFiles << WholeFile::read(file.filePath()).value_or("");
        return m_wrong + m_ledger.wrong() + pairs() + stock() + m_company.notes();
    }

    // Rows of another community in the current database.
    static QStringList strangers()
    {
        QStringList wrong;
        for (const RecordType *type : database()->Tables) {
            // Tables without a community, or marked as not filtered by it, may hold rows from
            // elsewhere. In the others, comid 0 is accepted besides the current community.
            if (!type->field(u"comid") || type->marker<TableMarkers::NoComidFilter>())
                continue;
            const SqlBuilder sql("select count(*) from " + TableMapping::of(*type).TableName +
                                     " where comid not in (0, ?)",
                                 {OAuthController::COMID()});
            if (const int count = database()->GetItemsExecuteScalar(sql); count > 0)
                wrong << QString("%1 rows of another community in %2").arg(count).arg(type->name);
        }
        return wrong;
    }

    // Differences between the current database and the server, except for records that stay on the device.
    QStringList differences()
    {
        QStringList kept;
        for (const auto &entry : database()->GetItems<DB_NewData>()) {
            m_ledger.waiting += entry->Content;
            const auto type = std::ranges::find(database()->Tables, entry->_Type, &RecordType::name);
            const auto record = entry->Record(**type);
            // The colon ends the key: "DB_Facility 7:" excuses differences of row 7, but not those
            // of row 70. An entry without a readable record or a primary key is excused by its
            // "waiting:" line alone.
            if (const TableMapping &mapping = TableMapping::of(**type); record && mapping.PK)
                kept << entry->_Type + ' ' + mapping.key(record.get()).toString() + ':';
            kept << "waiting: " + entry->_Type + ' ' + entry->UUID2;
        }
        QStringList differences = TestDevice::differences(m_company, *database());
        // Work may stay on the device if the user has been told something during the simulation.
        // Without any message, it counts as an error.
        differences.removeIf([&](const QString &each) {
            return !m_ledger.told.isEmpty() &&
                   std::ranges::any_of(kept, [&](const QString &name) { return each.startsWith(name); });
        });
        return differences;
    }

    // Runs while the members are being initialised. The rows get the date of the free day itself,
    // a minute before the time that the constructor then sets for all changes.
    JointRows makeRows(int community)
    {
        const auto pause = m_company.pause();
        m_company.tables().fixClock(TestDevice::freeDay);
        m_ledger.since = TestDevice::freeDay;
        return JointRows::make(m_company.tables(), community);
    }
    // Finds duplicates: a report must have only one equipment line per facility, and a work order only one
    // journal per day.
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
        for (const JointRows *rows : {&m_rows, &m_otherRows}) {
            for (const auto &line : m_company.tables().all<DB_Rsc_Equip>(rows->community)) {
                // Deleted lines don't count, so a line that was deleted and entered again is no
                // duplicate.
                if (rows->reports.contains(line.rsc_id) && Ledger::isLive(line))
                    add(QString("report %1, facility %2").arg(line.rsc_id).arg(line.e_seq));
            }
            for (const auto &journal : m_company.tables().all<DB_Rsc_Works_Report>(rows->community)) {
                if (rows->works.contains(journal.wid))
                    add(QString("works %1, %2").arg(journal.wid).arg(journal.date.toString(u"yyyy-MM-dd")));
            }
            for (const auto &change : m_company.tables().all<DB_Consumable_Inventory_Log>(rows->community)) {
                // The same remark twice means that one booking has been entered twice.
                if (change.remark.startsWith("mine"))
                    add("booking " + change.remark);
            }
        }
        return pairs;
    }

    // Checks that the stock of each consumable results from all changes in its log.
    QStringList stock()
    {
        using Kind = DB_Consumable_Inventory_Log::enum_change_id;
        const auto pause = m_company.pause();
        QStringList wrong;
        for (const JointRows *rows : {&m_rows, &m_otherRows}) {
            QMap<int, int> pieces;
            QMap<int, QStringList> changes;
            for (const auto &change : m_company.tables().all<DB_Consumable_Inventory_Log>(rows->community)) {
                // Changes of these three kinds reduce the stock: 10 pieces added and 3 taken by
                // kind B must leave 7.
                const bool isTaken = QList{Kind::B, Kind::D, Kind::E}.contains(*change.e_change_id());
                pieces[change.prod_id] += isTaken ? -change.change_amount : change.change_amount;
                changes[change.prod_id]
                    << QString("%1 to %2").arg(change.original_amount).arg(change.new_amount);
            }
            for (const int key : rows->consumables) {
                if (m_ledger.wrongStocks.contains(key))
                    continue;
                const auto *consumable = m_company.tables().find<DB_Consumable>(key);
                // A consumable without any change in the log gets 0 from pieces, so its stock must
                // be 0 too.
                if (consumable && consumable->inventory != pieces[key])
                    wrong << QString("consumable %1 has %2 pieces instead of %3; its log says: ")
                                     .arg(key)
                                     .arg(consumable->inventory)
                                     .arg(pieces[key]) +
                                 changes[key].join(", ");
            }
        }
        return wrong;
    }

    void log(const char *title, QStringList &lines) const
    {
        if (m_isVerbose && !lines.isEmpty())
            std::printf("%s\n  %s\n", title, qUtf8Printable(lines.join("\n  ")));
        // Cleared even if nothing is printed, so that the next title doesn't show lines from an
        // earlier step.
        lines.clear();
    }

    // The order of the members is also the order of their initialisation: makeRows() already uses
    // m_company and m_ledger, so both must stand before the rows.
    Dice m_dice;
    const QTemporaryDir m_folder;
    PracticeCompany m_company;
    TestDevice m_device;
    Ledger m_ledger;
    SavedRows m_saved; // of both users;
    const JointRows m_rows, m_otherRows;
    Colleague m_colleague;
    DeviceUser m_user, m_userElsewhere;
    const QSet<QString> m_kinds;
    const bool m_isVerbose;
    // m_wrong collects problems noticed along the way, in signIn() and hear() for example, until
    // judge() returns them.
    QStringList m_done, m_requests, m_wrong;
    QSet<const Place *> m_visited;
    QSet<QString> m_authors; // accounts that have saved something

    // Used on the server's thread by meanwhile(), and therefore separate from m_dice, which the
    // main thread rolls.
    Dice m_moves;
    // Null if the next move keeps the account.
    const char *m_nextAccount = nullptr;
    const Place *m_nextPlace = nullptr;   // the place that move() enters if it doesn't change the account
    std::atomic<bool> m_canMove = false;  // true while synchronise() can call move()
    std::atomic<bool> m_isMoving = false; // true while the server waits for move()
};

} // namespace

static int run(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen"); // so that the test runs without a display
    QGuiApplication app(argc, argv);
    QCommandLineParser parser;
    parser.addOptions(seedOptions(10));
    parser.addOptions({{"only", "Only these kinds of interference, separated by commas.", "names"},
                       {"list", "Lists all kinds."},
                       {"verbose", "Prints all actions and requests."}});
    parser.process(app);
    Options options{.isVerbose = parser.isSet("verbose")};
    // Without SkipEmptyParts, a missing --only would yield one empty name, and no kind would be
    // chosen.
    const QStringList only = parser.value("only").split(',', Qt::SkipEmptyParts);
    for (const Interference &each : interferences) {
        if (only.isEmpty() || only.contains(each.name))
            options.kinds << each.name;
        if (parser.isSet("list"))
            std::printf("%-10s %s\n", each.name, each.what);
    }
    if (parser.isSet("list"))
        return 0;

    PageDownload::MostAtOnce = 1; // keeps the order of requests reproducible
    return runSeeds(parser, [&](int seed) { return Simulation(seed, options).run(); });
}
static const TestProgram program("tst_Concurrency", run);
