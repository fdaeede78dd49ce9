// Searches for repair reports: the part of inter_DB_Rsc_Post for the lists.
#include "storage/views/inter_DB_Rsc_Post.h"

#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/JsonColumn.h"
#include "storage/views/Once.h"
#include "storage/views/inter_DB_Facility.h"

#include <QRegularExpression>

using Reports = db_inter::List<inter_DB_Rsc_Post>;
using Rows = db_inter::List<DB_Rsc_Post>;

namespace {

SqlBuilder reports(const QString &columns)
{
    return SqlBuilder()
        .select(columns)
        .from<DB_Rsc_Post>("rp")
        .where("rp.is_del = ?", {0})
        .where("rp.threadid not null");
}

// True for conditions on the vendor mapping, which has the progress of the user's company.
bool isOfMapping(const WhereString &condition)
{
    static const QRegularExpression column("\\b(progress\\b|rvm\\.)");
    return condition.QueryString.contains(column);
}

// Uses "exists" instead of a join, because a report may have several mappings to the same company.
WhereString workedOnByUser(const QList<WhereString> &WHEREs)
{
    SqlBuilder mapping;
    mapping.select("1").from<DB_Rsc_Vendor_Mapping>("rvm").where("rvm.rsc_id = rp.id");
    mapping.where("rvm.assigned_company_id = ?", {OAuthController::User().company_id});
    for (const WhereString &condition : WHEREs) {
        if (isOfMapping(condition))
            mapping.where(condition);
    }
    return WhereString("exists (" + mapping.text() + u')', mapping.values());
}

QList<WhereString> ofReport(const QList<WhereString> &WHEREs)
{
    QList<WhereString> conditions;
    for (const WhereString &condition : WHEREs) {
        Debug2::Log("Q:" + condition.QueryString);
        if (!isOfMapping(condition))
            conditions.append(condition);
    }
    return conditions;
}

SqlBuilder reportsNaming(int facility, bool evenIfRemoved = false)
{
    SqlBuilder lines;
    lines.select("re.rsc_id").from<DB_Rsc_Equip>("re").where("re.e_seq = ?", {facility});
    if (!evenIfRemoved)
        lines.where("re.is_del = 0");
    return reports("*").where("rp.id in (" + lines.text() + u')', lines.values());
}

// The server may have stored a pending report or reply although it responded with an error. It is then sent
// again, because photos may be missing. A list leaves it out if its row is deleted or among the `known` ones.
// Rows that the list needs for this, such as the vendor of a report, may arrive later. `known` selects all
// rows of the list, also those that a filter hides, and those that it has lost or never gets.
bool isLeftOut(const DB_Rsc_Post_NewPost &post, SqlBuilder known)
{
    const auto database = DB_TableBase_rsc::I();
    const auto row = database->Find<DB_Rsc_Post>("uuidx", post.UUID);
    return row && (row->is_del || database->GetItem<DB_Rsc_Post>(known.where("rp.id = ?", {row->id})));
}

// The reports that the list of the user's company has, or never gets: the server only assigns a new report to
// a company if a vendor has filed it.
SqlBuilder assignedOrByOthers()
{
    using Type = DB_Rsc_Post::f_typeEnum;
    const WhereString isByOthers("rp.f_type not in (?, ?)",
                                 {int(Type::設備商發佈私領域), int(Type::設備商發佈公領域)});
    return reports("*").where(db_inter::SQL_WhereString_OR({workedOnByUser({}), isByOthers}));
}

// Converts the user's pending reports and replies in the outbox to rows for a list, oldest first.
template<class Wanted, class ToRow>
Rows unsent(const SqlBuilder &known, const Wanted &wanted, const ToRow &toRow)
{
    Rows rows;
    for (const auto &post : DB_TableBase_rsc::I()->GetNewDataItems<DB_Rsc_Post_NewPost>()) {
        if (!wanted(*post) || isLeftOut(*post, known))
            continue;
        const auto row = std::make_shared<DB_Rsc_Post>();
        row->UUID = post->UUID;
        row->f_title = post->f_title;
        row->p_name = post->p_name;
        row->p_from = post->p_from;
        toRow(*post, *row);
        rows.append(row);
    }
    return rows;
}

template<class Wanted> Rows unsentReports(const SqlBuilder &known, const Wanted &wanted)
{
    return unsent(
        known, [&wanted](const DB_Rsc_Post_NewPost &post) { return post.reply_to.isEmpty() && wanted(post); },
        [](const DB_Rsc_Post_NewPost &post, DB_Rsc_Post &row) {
            row.Set_f_statusE(DB_Rsc_Post::f_statusEnum::新件);
            row.extra = post.pics;
        });
}

// Unsent reports match all filters, except those for another status.
Rows unsentReports(const SqlBuilder &known, const QList<WhereString> &WHEREs)
{
    for (const WhereString &condition : WHEREs) {
        const SqlBuilder isNew("select count(*) from (select cast(1 as integer) f_status) where " +
                                   condition.QueryString,
                               condition.QueryParam);
        if (condition.QueryString.contains("f_status") &&
            DB_TableBase_rsc::I()->GetItemsExecuteScalar(isNew) == 0)
            return {};
    }
    return unsentReports(known, [](const DB_Rsc_Post_NewPost &) { return true; });
}

void describeReply(const DB_Rsc_Post_NewPost &reply, DB_Rsc_Post &row)
{
    Rsc_Post_Extra extras;
    extras.p_gender = OAuthController::User().sex;
    extras.p_email = reply.p_email;
    extras.f_content = reply.f_content;
    extras.p_name = reply.p_name;
    extras.f_accordance = reply.f_accordance;
    extras.f_pics = JsonColumn::list<QString>(reply.pics);
    extras.f_pics.removeAll(QString(""));
    extras.tags = reply.list_tags();
    row.f_type = reply.f_type.toInt();
    row.inh_visible = reply.inh_visible;
    row.comid = reply.comid.toInt();
    row.p_userid = reply.p_userid;
    row.c_date = DateTime::now();
    row.extra = JsonColumn::text(extras);
}

} // namespace

Reports inter_DB_Rsc_Post::viewsOf(const Rows &rows)
{
    Reports views;
    for (const auto &row : rows)
        views.append(std::make_shared<inter_DB_Rsc_Post>(row));
    return views;
}

std::shared_ptr<inter_DB_Rsc_Post> inter_DB_Rsc_Post::Get_Repair_Record(const QString &ID)
{
    const auto report = DB_TableBase_rsc::I()->GetItem<DB_Rsc_Post>(reports("*").where("rp.id = ?", {ID}));
    return report ? std::make_shared<inter_DB_Rsc_Post>(report) : nullptr;
}

Reports inter_DB_Rsc_Post::Get_Repair_Record(const QList<WhereString> &WHEREs, const QString &Sort,
                                             OverviewState Overview, int page, int perpage, int &totalcount)
{
    const bool isOwn = Overview == OverviewState::UserView;
    const WhereString ofCompany("rp.company_id in (0, ?)", {OAuthController::User().company_id});
    QList<WhereString> conditions = ofReport(WHEREs);
    conditions.prepend(isOwn ? workedOnByUser(WHEREs) : ofCompany);
    const auto database = DB_TableBase_rsc::I();
    totalcount = 0;
    totalcount = database->GetItemsExecuteScalar(reports("count(rp.id)").where(conditions));

    const QString sort = Sort.isEmpty() ? "c_date DESC" : Sort;
    const bool newestFirst = sort.startsWith("c_date DESC");
    const Rows stored = database->GetItems<DB_Rsc_Post>(reports("rp.*")
                                                            .where(conditions)
                                                            .orderBy(sort)
                                                            .orderBy(newestFirst ? "rp.id desc" : "rp.id")
                                                            .limit((page - 1) * perpage, perpage));
    const SqlBuilder known = isOwn ? assignedOrByOthers() : reports("*").where(ofCompany);
    return viewsOf(unsentReports(known, WHEREs) + stored);
}

int inter_DB_Rsc_Post::Get_Repair_Record_Count(const QList<WhereString> &WHEREs, bool ViewAll)
{
    SqlBuilder sql = reports("count(rp.id)").where(ofReport(WHEREs));
    if (!ViewAll)
        sql.where(workedOnByUser(WHEREs));
    const SqlBuilder known = ViewAll ? reports("*") : assignedOrByOthers();
    return DB_TableBase_rsc::I()->GetItemsExecuteScalar(sql) + int(unsentReports(known, WHEREs).size());
}

Reports inter_DB_Rsc_Post::GetByFacility(int seq)
{
    const Rows stored = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Post>(
        reportsNaming(seq).orderBy("rp.c_date desc").orderBy("rp.id desc"));
    return viewsOf(
        unsentReports(reportsNaming(seq, true),
                      [seq](const DB_Rsc_Post_NewPost &post) { return post.list_equips().contains(seq); }) +
        stored);
}

QHash<int, int> inter_DB_Rsc_Post::UnsentByFacility()
{
    QHash<int, int> unsent;
    for (const auto &post : DB_TableBase_rsc::I()->GetNewDataItems<DB_Rsc_Post_NewPost>()) {
        for (const int facility : post->list_equips())
            unsent[facility] += !isLeftOut(*post, reportsNaming(facility, true));
    }
    return unsent;
}

Reports &inter_DB_Facility::Rsc_Post()
{
    return once(m_Rsc_Post, [this] { return inter_DB_Rsc_Post::GetByFacility(Facility->seq); });
}

Reports inter_DB_Rsc_Post::Get_Reply() const
{
    const QString id = QString::number(Rsc_Post->id);
    const SqlBuilder list = SqlBuilder()
                                .select("*")
                                .from<DB_Rsc_Post>("rp")
                                .where("rp.is_del = ?", {0})
                                .where("rp.parent_id = ?", {Rsc_Post->threadid})
                                .orderBy("rp.c_date desc")
                                .orderBy("rp.id desc");
    const Rows waiting =
        unsent(list, [&id](const DB_Rsc_Post_NewPost &post) { return post.reply_to == id; }, describeReply);
    for (const auto &reply : waiting) // otherwise, it would be deleted like a report
        reply->parent_id = Rsc_Post->threadid;
    if (Rsc_Post->threadid.isEmpty())
        return viewsOf(waiting);
    return viewsOf(waiting + DB_TableBase_rsc::I()->GetItems<DB_Rsc_Post>(list));
}
