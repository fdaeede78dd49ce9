/*
 * Wraps the row of one repair report or reply and gathers the records that refer to its id. The
 * getters fill their caches at first use and, for records that can be written offline, join the
 * stored rows with those in the outbox. Reload() and Set_Overview() empty these caches. Delete()
 * first finds the row the server knows, marks it as deleted unless others have taken up the
 * report, and then cancels the upload, all in one transaction. The methods for new records only
 * fill in what follows from the report and the signed-in user, except that a new contact is saved
 * at once.
 */
#include "storage/views/inter_DB_Rsc_Post.h"

#include "core/signin/OAuthController.h"
#include "platform/data/JsonReader.h"
#include "platform/data/Reflect.h"
#include "storage/database/DB_Accepted.h"
#include "storage/outbox/Saving.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Expense.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_User_Mail.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/SavedWork.h"
#include "storage/views/Once.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "storage/views/inter_DB_Rsc_Journal.h"

#include <boost/json/parse.hpp>

static const J_User &user() { return OAuthController::User(); }

// The rows of this class that belong to a report.
template<class Row> static SqlBuilder rowsOf(const DB_Rsc_Post &report, const QString &order = "t.id")
{
    // Further conditions on these queries need the alias "t".
    return SqlBuilder().select("*").from<Row>("t").where("t.rsc_id = ?", {report.id}).orderBy(order);
}

inter_DB_Rsc_Post::inter_DB_Rsc_Post(std::shared_ptr<DB_Rsc_Post> post) : Rsc_Post(std::move(post)) {}

bool inter_DB_Rsc_Post::operator==(const inter_DB_Rsc_Post &other) const
{
    const DB_Rsc_Post &a = *Rsc_Post, &b = *other.Rsc_Post;
    // Two unsent reports both have the id 0, so their UUID decides. A pending report and its
    // stored row, such as 0 and 57, count as different.
    return a.id == b.id && (a.id != 0 || a.UUID == b.UUID); // unsent reports have no id
}

const Database::Schemes &inter_DB_Rsc_Post::Tables()
{
    static const Database::Schemes tables{
        &recordType<DB_Rsc_Post>(),       &recordType<DB_Rsc_Equip>(),
        &recordType<DB_Rsc_User_Mail>(),  &recordType<DB_Rsc_Works>(),
        &recordType<DB_Rsc_Works_Date>(), &recordType<DB_Rsc_Works_Report>(),
        &recordType<DB_Rsc_Validate>(),   &recordType<DB_Rsc_Vendor_Mapping>(),
        &recordType<DB_Rsc_Expense>()};
    return tables;
}

void inter_DB_Rsc_Post::Reload()
{
    // Setting the same state again is the way to drop both lists of works. All references that the
    // getters returned earlier become invalid in this method.
    Set_Overview(m_Overview);
    m_Extras.reset();
    m_Rsc_Validate.reset();
    m_Facilities.reset();
    m_CCMail.reset();
    m_Vendor_Mapping.reset();
    // This puts another row object in place, so code that kept the old pointer doesn't see the new
    // values.
    if (const auto found = Get_Repair_Record(QString::number(Rsc_Post->id)))
        Rsc_Post = found->Rsc_Post;
}

bool inter_DB_Rsc_Post::IsGone() const
{
    // An unsent report has no row yet to look for, so it never counts as gone.
    return Rsc_Post->id != 0 && !Get_Repair_Record(QString::number(Rsc_Post->id));
}

// `post` is the current row. A report can only be deleted while it is still new. Others may have changed that
// since the page was opened, or may do so until the deletion is sent, which is therefore a step.
static void deleteRow(DB_Rsc_Post &post)
{
    if (post.is_del) // deleting what others have deleted needs no message
        return;
    // The change is made to a copy, as the unchanged row is still needed for the comparison in the
    // message.
    DB_Rsc_Post deleted = post;
    deleted.is_del = 1;
    // The row keeps is_del = 0 here, which tells Delete() that the report stays.
    if (post.IsTakenUp())
        return WorkMessages::show(deleted.Overtaken(&post, *DB_TableBase_rsc::I()));
    // Only a report itself is deleted as a step. A reply has a parent_id and is saved the ordinary
    // way.
    if (post.parent_id.isEmpty())
        db_inter::SaveStep(deleted);
    else
        db_inter::Save(deleted);
    post = deleted;
}

// The row of a pending report or reply that the server already has. Null if it isn't known to have it.
static std::shared_ptr<DB_Rsc_Post> rowOf(const DB_Rsc_Post &pending)
{
    const auto database = DB_TableBase_rsc::I();
    // The stored row carries the UUID of the upload in uuidx, so this finds it once it has been
    // synchronised.
    if (const auto row = database->Find<DB_Rsc_Post>("uuidx", pending.UUID))
        return row;
    // The server may have accepted the upload before its row arrived here. The key then holds the
    // new id as text; a text that isn't a number gives 0 and counts as not accepted.
    const auto accepted = database->Find<DB_Accepted>("UUID2", pending.UUID);
    const int id = accepted ? accepted->Key.toInt() : 0;
    if (id == 0)
        return nullptr;
    if (const auto row = database->Find<DB_Rsc_Post>("id", id))
        return row;
    // The deletion needs a row to work on, so one is made from the pending data. With the key "57"
    // it gets the id 57 and otherwise keeps what the user entered, except for the extras.
    const auto row = std::make_shared<DB_Rsc_Post>(pending);
    row->id = id;
    row->extra = "{}"; // without photos, as the server already has them
    Saving(*database).addRow(*row);
    return row;
}

void inter_DB_Rsc_Post::Delete()
{
    const auto database = DB_TableBase_rsc::I();
    // The deletion and the cancelled upload must take effect together. Otherwise a report could be
    // marked as deleted while its upload is still waiting.
    Transaction together(database->connection());
    // This must be read before Rsc_Post is replaced below: a pending report has its UUID in
    // another field than a stored row, and the replacement changes the id that tells them apart.
    const QString pending = Rsc_Post->id == 0 ? Rsc_Post->UUID : Rsc_Post->uuidx;
    // Without a known row this is skipped. The id then stays 0, and dropping the upload is all
    // there is to do.
    if (const auto row = Rsc_Post->id == 0 ? rowOf(*Rsc_Post) : Rsc_Post) {
        // The object may be older than the database, and deleteRow() decides by the current state.
        Rsc_Post = db_inter::AsItIs(row);
        deleteRow(*Rsc_Post);
    }
    // If others have taken up the report, it stays, and may still lack photos.
    const bool isGone = Rsc_Post->id == 0 || Rsc_Post->is_del;
    Outbox outbox(*database);
    const auto entry = isGone ? outbox.find(pending) : nullptr;
    // The upload is dropped only if it creates a report or reply; an entry of another type under
    // this UUID stays.
    if (entry && entry->_Type == recordType<DB_Rsc_Post_NewPost>().name)
        outbox.drop(*entry);
    together.commit();
}

void inter_DB_Rsc_Post::Set_Overview(OverviewState state)
{
    // The works in Rsc_Journal() depend on the state, so they have to be read again. The
    // third-party list doesn't, but Reload() relies on its being dropped here too.
    m_Rsc_Journal.reset();
    m_Rsc_Journal_Thirdparty.reset();
    m_Overview = state;
}

static Rsc_Post_Extra readExtras(const QString &text)
{
    Rsc_Post_Extra extras;
    boost::json::error_code broken;
    // With an error code, broken text doesn't throw. It gives a null value, which isn't an object,
    // so the extras keep their defaults.
    boost::json::value json = boost::json::parse(text.toStdString(), broken);
    if (!json.is_object())
        return extras;
    // This has to be tested before the json is moved into the reader. A missing p_gender isn't
    // unknown in this sense and keeps its default.
    const boost::json::value *gender = json.as_object().if_contains("p_gender");
    const bool isUnknown = gender && (gender->is_null() || *gender == "");
    // Unused members have other types: "sign":{"enabled":false}, "inquiry":[].
    JsonReader(JsonReader::Replies).readParsed(std::move(json), extras);
    if (isUnknown)
        extras.p_gender = 0;
    return extras;
}

Rsc_Post_Extra &inter_DB_Rsc_Post::Extras()
{
    // Changes to the returned object stay in this cache and don't alter the text in the row.
    return once(m_Extras, [this] { return readExtras(Rsc_Post->extra); });
}

db_inter::List<inter_DB_Rsc_Journal> &inter_DB_Rsc_Post::Rsc_Journal()
{
    return once(m_Rsc_Journal, [this] { return inter_DB_Rsc_Journal::GetByRscId(Rsc_Post->id, m_Overview); });
}

db_inter::List<inter_DB_Rsc_Journal> &inter_DB_Rsc_Post::Rsc_Journal_Thirdparty()
{
    return once(m_Rsc_Journal_Thirdparty,
                [this] { return inter_DB_Rsc_Journal::GetByRscId(Rsc_Post->id, OverviewState::Thirdparty); });
}

db_inter::List<DB_Rsc_Validate> &inter_DB_Rsc_Post::Rsc_Validate()
{
    return once(m_Rsc_Validate, [this] {
        List<DB_Rsc_Validate> acceptances = Unsent<DB_Rsc_Validate>().joined(
            DB_Rsc_Validate::GetByRscId(Rsc_Post->id),
            [this](const DB_Rsc_Validate &acceptance) { return acceptance.rsc_id == Rsc_Post->id; });
        // This runs after joining, so it covers unsent requests too. A DIY report drops those with
        // is_diy = 0, any other report those with 1.
        acceptances.removeIf([this](const std::shared_ptr<DB_Rsc_Validate> &acceptance) {
            return Rsc_Post->DIY() ? acceptance->is_diy == 0 : acceptance->is_diy == 1;
        });
        return acceptances;
    });
}

// Two people may have added the same facility. Lists only show its first line, so that should be one with
// content.
static void putContentFirst(db_inter::List<DB_Rsc_Equip> &lines)
{
    // Maps each facility to the index of its first line.
    QHash<int, qsizetype> first; // by facility
    for (qsizetype i = 0; i < lines.size(); ++i) {
        // A facility seen for the first time yields i itself, so the line is compared with itself
        // and stays.
        const qsizetype shown = first.value(lines[i]->e_seq, i);
        // If facility 7 has an empty line at 0 and a filled one at 3, they change places. Later
        // lines of 7 then stay where they are, so the first filled line in the list's order is the
        // one shown.
        if (!lines[shown]->HasContent() && lines[i]->HasContent())
            lines.swapItemsAt(shown, i);
        first.insert(lines[shown]->e_seq, shown);
    }
}

db_inter::List<inter_DB_Rsc_Equip> &inter_DB_Rsc_Post::Facilities()
{
    return once(m_Facilities, [this] {
        const auto stored = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Equip>(
            rowsOf<DB_Rsc_Equip>(*Rsc_Post, "t.id desc").where("t.is_del = ?", {0}));
        // The lambda repeats the conditions of the query for the unsent lines.
        auto lines = Unsent<DB_Rsc_Equip>().joined(stored, [this](const DB_Rsc_Equip &line) {
            return line.rsc_id == Rsc_Post->id && line.is_del == 0;
        });
        // The sort is stable, so lines with the same sync_time keep their order, which for stored
        // ones is the highest id first.
        std::ranges::stable_sort(lines, std::greater(), [](const auto &line) { return line->sync_time; });
        // This must follow the sort, which would otherwise undo the swaps.
        putContentFirst(lines);
        List<inter_DB_Rsc_Equip> views;
        // Passing the threadid spares each view from finding the report again.
        for (const auto &line : lines)
            views.append(std::make_shared<inter_DB_Rsc_Equip>(line, Rsc_Post->threadid));
        return views;
    });
}

db_inter::List<DB_Rsc_User_Mail> &inter_DB_Rsc_Post::CCMail()
{
    return once(m_CCMail, [this] {
        return DB_TableBase_rsc::I()->GetItems<DB_Rsc_User_Mail>(rowsOf<DB_Rsc_User_Mail>(*Rsc_Post));
    });
}

std::shared_ptr<DB_Rsc_Vendor_Mapping> inter_DB_Rsc_Post::Vendor_Mapping()
{
    // Null isn't remembered: without a mapping, each call queries again, including those from
    // CanEdit(). A mapping that arrives later is therefore found without Reload().
    if (!m_Vendor_Mapping)
        m_Vendor_Mapping = DB_TableBase_rsc::I()->GetItem<DB_Rsc_Vendor_Mapping>(
            rowsOf<DB_Rsc_Vendor_Mapping>(*Rsc_Post).where("t.assigned_company_id = ?", {user().company_id}));
    return m_Vendor_Mapping;
}

db_inter::List<DB_Rsc_Vendor_Mapping> inter_DB_Rsc_Post::Vendor_Mappings() const
{
    return DB_TableBase_rsc::I()->GetItems<DB_Rsc_Vendor_Mapping>(rowsOf<DB_Rsc_Vendor_Mapping>(*Rsc_Post));
}

QList<Rsc_Post_Extra::C_Tags> inter_DB_Rsc_Post::getTagableUsers() const
{
    QList<Rsc_Post_Extra::C_Tags> users;
    // The person who reported is only offered if they are a resident, and gets the role 0.
    if (Rsc_Post->p_typeE() == DB_Rsc_Post::p_typeEnum::住戶)
        users.append({0, Rsc_Post->p_name, Rsc_Post->p_userid});
    for (const auto &mapping : Vendor_Mappings())
        users.append({mapping->role, mapping->comm_Vendor_Name(), mapping->ausername});
    const int community = OAuthController::COMID();
    for (const auto &director :
         DB_TableBase_rsc::I()->GetItems<DB_Agent>(SqlBuilder()
                                                       .select("*")
                                                       .from<DB_Agent>("cv")
                                                       .where("cv.comid = ?", {community})
                                                       .where("cv.director = ?", {1})
                                                       .orderBy("cv.ausername")))
        users.append({director->director, director->aname, director->ausername});
    // Removing the user at the end covers all three sources. Someone found in two of them keeps
    // both entries.
    users.removeIf([](const Rsc_Post_Extra::C_Tags &tagged) { return tagged.id == user().account; });
    return users;
}

std::shared_ptr<DB_Rsc_Post_NewPost> inter_DB_Rsc_Post::Add_Reply() const
{
    const auto reply = std::make_shared<DB_Rsc_Post_NewPost>();
    // The report needs its id by now, as an unsent one would give "0" here.
    reply->reply_to = QString::number(Rsc_Post->id);
    reply->comid = QString::number(Rsc_Post->comid);
    reply->f_type = QString::number(Rsc_Post->f_type);
    reply->p_type = QString::number(int(DB_Rsc_Post::p_typeEnum::公司單位));
    reply->f_title = Rsc_Post->f_title;
    reply->p_from = user().company_name;
    return reply;
}

std::shared_ptr<DB_Rsc_Validate> inter_DB_Rsc_Post::Add_New_Rsc_Validate() const
{
    const auto acceptance = std::make_shared<DB_Rsc_Validate>();
    acceptance->rsc_id = Rsc_Post->id;
    acceptance->c_date = DateTime::now();
    acceptance->belong = QString::number(user().company_id);
    acceptance->assigned_company_id = user().company_id;
    return acceptance;
}

db_inter::List<DB_Rsc_User_Contact> inter_DB_Rsc_Post::Get_User_Contacts()
{
    const QString account = user().account;
    const auto stored =
        DB_TableBase_rsc::I()->GetItems<DB_Rsc_User_Contact>(SqlBuilder()
                                                                 .select("*")
                                                                 .from<DB_Rsc_User_Contact>("uc")
                                                                 .where("uc.sender_user_id = ?", {account})
                                                                 .where("uc.is_del = ?", {0})
                                                                 .orderBy("uc.id"));
    // Contacts that are still in the outbox must pass the same two conditions as the stored ones.
    return Unsent<DB_Rsc_User_Contact>().joined(stored, [&account](const DB_Rsc_User_Contact &contact) {
        return contact.sender_user_id == account && contact.is_del == 0;
    });
}

void inter_DB_Rsc_Post::Add_User_Contacts(const QString &Name, const QString &email,
                                          std::function<void()> OnComplete)
{
    // Neither text is checked here, so callers must do that first.
    DB_Rsc_User_Contact contact;
    contact.sender_company_id = user().company_id;
    contact.sender_user_id = user().account;
    contact.contact_name = Name;
    contact.contact_email = email;
    contact.c_date = DateTime::now();
    const SavedWork saved(DB_TableBase_rsc::I());
    db_inter::Save(contact);
    // Only the table of contacts is passed on for synchronising. The callback is handed over too,
    // so it isn't called directly here.
    LoadingSignals::sending(saved, saved.database->SyncList({&recordType<DB_Rsc_User_Contact>()}),
                            "[[正在同步]]", std::move(OnComplete));
}
