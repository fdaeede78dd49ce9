#include "storage/sync/OtherPlaces.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/outbox/Outbox.h"
#include "storage/sync/SyncRun.h"

#include <QFile>
#include <QScopeGuard>

namespace {

struct Place {
    std::shared_ptr<Database> database;
    QString name;
};

// Opening every database would take too long.
bool hasWaitingRecords(const QString &path)
{
    try {
        SQLiteConnection file(path);
        return !Outbox::isEmpty(file);
    } catch (const SQLiteException &) {
        return true; // Database can repair a damaged file, and add tables that an earlier version didn't have
    }
}

QList<Place> placesWithRecords(const Database &current)
{
    QList<Place> places;
    const auto add = [&](const IntMap<QString> &communities, auto databaseIn, const QString &module) {
        for (const auto &[community, name] : communities) {
            const std::shared_ptr<Database> database = databaseIn(community);
            if (database.get() == &current || !QFile::exists(database->DBPath) ||
                !hasWaitingRecords(database->DBPath))
                continue;
            QStringList names;
            if (community != current.workplace.community)
                names << name;
            if (&database->Tables != &current.Tables)
                names << Translator::Translate(module);
            places << Place{database, names.join(' ')};
        }
    };
    add(OAuthController::RSC_COMs(), DB_TableBase_rsc::In, "[[修繕售服]]");
    add(OAuthController::AST_COMs(), DB_TableBase_ast::In, "[[資產管理]]");
    return places;
}

} // namespace

Task OtherPlaces::send(std::shared_ptr<Database> current, Progress progress)
{
    const QList<Place> places = placesWithRecords(*current);
    for (const auto &[database, name] : places) {
        const auto tell = [&](DB_TableBase::InfoState state, const QString &text, float percent) {
            if (state != DB_TableBase::InfoState::Success)
                progress(state, name + Translator::Translate("[[：]]") + text, percent);
        };
        const auto listener = database->OnSyncProgress.add(tell);
        const auto leave = qScopeGuard([&database, listener] { database->OnSyncProgress.remove(listener); });
        const bool isHeard = co_await SyncRun::send(database);
        if (!isHeard)
            co_return;
    }
}
