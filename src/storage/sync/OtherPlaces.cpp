/*
 * Synchronises the current database, then sends what is still unsent in the user's other
 * communities and modules. synchronise() works through a list that starts with the current place
 * and grows once that run is over, since only then are the user's communities up to date. After
 * each complete run it compares the messages in the database with those from before, to find out
 * why something stayed behind. Work in places to which the right was lost is blocked rather than
 * sent. The places in `s_tried` outlive a run, until their databases are closed.
 */
#include "storage/sync/OtherPlaces.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/sync/SavedWork.h"
#include "storage/sync/SyncRun.h"
#include "storage/sync/SyncSession.h"

#include <QFile>
#include <QScopeGuard>

// Opening every database would take too long.
static bool hasUnsentRecords(const QString &path)
{
    try {
        SQLiteConnection file(path);
        return Outbox::hasUnsent(file);
    } catch (const SQLiteException &) {
        return true; // Database can repair a damaged file, and add tables that an earlier version didn't have
    }
}

QList<OtherPlaces::Place> OtherPlaces::withRecords(const Database &current)
{
    QList<Place> places;
    const auto add = [&](const IntMap<QString> &communities, auto databaseIn, const QString &module) {
        for (const auto &[community, name] : communities) {
            const std::shared_ptr<Database> database = databaseIn(community);
            // hasUnsentRecords() also answers true for a file that it can't read, so a missing
            // file has to be ruled out first.
            if (database.get() == &current || !QFile::exists(database->DBPath) ||
                !hasUnsentRecords(database->DBPath))
                continue;
            QStringList names;
            if (community != current.workplace.community)
                names << name;
            // Compares addresses: databases of the same module share one list of tables. The name
            // holds only what differs from the current place: the community, the module, or both
            // with a space between them.
            if (&database->Tables != &current.Tables)
                names << Translator::Translate(module);
            places << Place{database, names.join(' ') + Translator::Translate("[[：]]")};
        }
    };
    add(OAuthController::RSC_COMs(), DB_TableBase_rsc::In, "[[修繕售服]]");
    add(OAuthController::AST_COMs(), DB_TableBase_ast::In, "[[資產管理]]");
    return places;
}

// The databases are closed when the user changes the community or signs out.
QList<OtherPlaces::Place> OtherPlaces::tried()
{
    s_tried.removeIf([](const Place &place) { return place.database->isClosed(); });
    return s_tried;
}

void OtherPlaces::remember(const Place &place)
{
    // Keeps one entry for each database. A place that is tried again moves to the end, with its
    // latest name.
    s_tried.removeIf([&](const Place &known) { return known.database == place.database; });
    s_tried.append(place);
}

QString OtherPlaces::refuseLost(const Database &current)
{
    QString reason;
    const auto refuse = [&](auto module, auto databaseIn) {
        for (const int community : MainSetting::StoredCommunities()) {
            if (!OAuthController::hasLost(module, community))
                continue;
            const std::shared_ptr<Database> database = databaseIn(community);
            if (!QFile::exists(database->DBPath) || !hasUnsentRecords(database->DBPath))
                continue;
            const QString lost = OAuthController::lostText(module, community);
            // A place counts only if refuse() returns true. The loop goes on after the first
            // reason, so that the remaining lost places are blocked too.
            if (!BlockedWork(*database).refuse(lost))
                continue;
            if (reason.isEmpty())
                reason = lost;
            if (community != current.workplace.community)
                remember({database, {}}); // the messages contain the name
        }
    };
    refuse(OAuthController::RSC, DB_TableBase_rsc::In);
    refuse(OAuthController::AST, DB_TableBase_ast::In);
    return reason;
}

// The messages about work that was discarded, and about photos that were lost.
static QStringList lossesIn(const BlockedWork &work)
{
    QStringList losses;
    for (const auto &notice : work.notices()) {
        if (notice->Entry.isEmpty())
            losses << notice->Text;
    }
    return losses;
}

// Why something wasn't sent, although there was no error. Empty if everything was sent. `known` are the
// losses before the synchronisation.
static QString reasonIn(Database &database, const QStringList &known)
{
    // A notice about an entry always counts, but a loss only if it is new. If `known` holds A, and
    // A and B are there now, the result is the first line of B.
    for (const auto &notice : BlockedWork(database).notices()) {
        if (!notice->Entry.isEmpty() || !known.contains(notice->Text))
            return notice->Text.section('\n', 0, 0);
    }
    // Without such a notice, the first waiting entry with a recorded reason explains the delay. If
    // none has one, a general text says that the work was kept.
    const QStringList waiting = Outbox(database).unsent(Outbox::State::Waiting);
    for (const QString &entry : waiting) {
        if (const QString reason = database.Reasons.value(entry); !reason.isEmpty())
            return reason;
    }
    return waiting.isEmpty() ? QString() : SavedWork::keptText();
}

QString OtherPlaces::withoutResponse(const QString &place)
{
    // An empty name means the current place, where the synchronisation also reads. Other places
    // are only sent to, so their error is about sending.
    const QString &failure = place.isEmpty() ? SyncSession::readFailed : SyncSession::sendFailed;
    return Translator::Translate(OAuthController::SilenceText(failure));
}

Task OtherPlaces::synchronise(std::shared_ptr<Database> current, Progress progress)
{
    QList<Place> places{{current, {}}};
    QString unsent, refused;
    // Uses an index and a copy of the place, because the list is extended inside the loop, which
    // may move its elements and would leave references to them dangling.
    for (qsizetype i = 0; i < places.size(); ++i) {
        const Place place = places[i];
        const auto &[database, name] = place;
        progress(name, State::Info, Translator::Translate("[[開始同步]]..."), 0);
        const bool isHeard = co_await database->waitForRun();
        if (!isHeard) {
            progress(name, State::Error, withoutResponse(name), 0);
            break;
        }
        // Holds back the "Success" of each single place, because the caller must get just one, at
        // the very end.
        const auto tell = [&](State state, const QString &text, float percent) {
            if (state != State::Success)
                progress(name, state, text, percent);
        };
        const Subscription listener = database->OnSyncProgress.subscribe(tell);
        // Must be read before the run, or reasonIn() couldn't tell new losses from old ones.
        QStringList losses;
        guarded("Reading messages", [&] { losses = lossesIn(BlockedWork(*database)); });
        if (database->workplace.community != current->workplace.community)
            remember(place);
        const SyncRun::Result result =
            co_await (database == current ? SyncRun::all(database) : SyncRun::send(database));
        // Also skips the search for other places if the current one ended early. The final event
        // below is still raised.
        if (result == SyncRun::Result::EndedEarly)
            break;
        if (database == current) { // only now, as the synchronisation has downloaded the user's communities
            places += withRecords(*current);
            guarded("Blocking work without a right", [&] { refused = refuseLost(*current); });
            if (!refused.isEmpty())
                Database::Synchronised.raise(); // shows the messages, also those of earlier synchronisations
        }
        QString reason;
        // Only the first reason is kept, and only a complete run is asked for one.
        if (unsent.isEmpty() && result == SyncRun::Result::Complete)
            guarded("Reading messages", [&] { reason = reasonIn(*database, losses); });
        if (!reason.isEmpty())
            unsent = name + reason;
    }
    // Work that couldn't be sent comes before a lost right, if there are texts for both.
    progress({}, State::Success, unsent.isEmpty() ? refused : unsent, 1);
}
