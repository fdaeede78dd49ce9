/*
 * Chooses the text for an empty list. IsKnown() tells whether an answer was ever received: for
 * tables the database knows it, and for lists of other servers a marker record does. Only then is
 * the list reported as empty. Otherwise textOf() gives the state of the download.
 */
#include "shell/pages/NoData.h"

#include "core/signin/OAuthController.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/records/LO_Param.h"
#include "storage/sync/SyncSession.h"

std::shared_ptr<Database> NoData::DatabaseOf(const Tables &Of)
{
    // The first table decides for all. `Of` must not be empty here, so IsKnown() tests that first.
    const bool isAsset = std::ranges::count(DB_TableBase_ast::Schemes(), Of.front()) > 0;
    return isAsset ? DB_TableBase_ast::I() : DB_TableBase_rsc::I();
}

bool NoData::IsKnown(const Tables &Of) { return Of.empty() || DatabaseOf(Of)->WasDownloaded(Of); }

static QString keyOf(const QString &list) { return "answered " + list; }

bool NoData::IsKnown(const QString &List)
{
    return bool(DB_TableBase_rsc::I()->Find<LO_Param>("pk", keyOf(List)));
}

void NoData::SetKnown(const QString &List, Database &database)
{
    if (database.Find<LO_Param>("pk", keyOf(List)))
        return;
    // The existence of the record is the whole information. IsKnown() looks for it in
    // DB_TableBase_rsc.
    LO_Param answered;
    answered.pk = keyOf(List);
    database.PutItem(answered);
}

static QString textOf(bool isComing, const QString &otherwise)
{
    return isComing ? "[[正在同步資料]]" : OAuthController::FailureText(otherwise);
}

QString NoData::Text(const Tables &Of, const QString &Nothing)
{
    if (IsKnown(Of))
        return Nothing;
    const auto database = DatabaseOf(Of);
    return textOf(database->isBusy(),
                  database->HasFailed ? SyncSession::readFailed : "[[資料尚未下載，請同步]]");
}

QString NoData::Text(const QString &List, bool isComing, const QString &Nothing)
{
    return IsKnown(List) ? Nothing : textOf(isComing, SyncSession::readFailed);
}
