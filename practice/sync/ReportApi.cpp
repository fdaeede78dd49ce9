/*
 * Receives a new repair report or a reply to one, stores it with its photos and answers with the
 * stored row. keep checks the form, finds the report replied to, files the photos and writes the
 * post; then follow adds the rows that need the post's id and marks the maintenance records and
 * patrol logs it came from. The UUID of the form ties this together: it identifies repeated
 * uploads, names the thread of a new report and begins the keys of the dependent rows.
 */
#include "practice/sync/ReportApi.h"

#include "practice/sync/PhotoApi.h"
#include "practice/sync/RowForm.h"
#include "practice/sync/RowText.h"
#include "practice/sync/ServerTables.h"

#include "platform/data/JsonReader.h"
#include "platform/data/JsonWriter.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_User_Mail.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

#include <QFileInfo>

namespace {

// Several form fields hold a JSON array as text, such as [12,15] in equips. This turns one into a
// typed list.
template<class T> QList<T> listIn(const QString &json)
{
    QList<T> list;
    JsonReader(JsonReader::Replies).read(json.toUtf8(), list);
    return list;
}

void answer(Visit &visit, const DB_TableBase &post)
{
    // The row is appended as raw bytes between this opening and the closing brace, which together
    // make up one JSON object.
    QByteArray text = R"({"status":"success","data":)";
    RowText::appendObject(text, post);
    visit.answerText((text + '}').toStdString());
}

void refuse(Visit &visit, const char *why) { visit.answer({{"status", "error"}, {"message", why}}); }

} // namespace

ReportApi::ReportApi(BackEnd &backEnd, ServerTables &tables, PhotoStore &photos)
    : m_tables(tables), m_photos(photos)
{
    backEnd.postWithToken("v1/equipments/api-create-rsc-post",
                          [this](Visit &visit, const auto &) { keep(visit); });
}

void ReportApi::keep(Visit &visit)
{
    const RowForm form(visit, recordType<DB_Rsc_Post_NewPost>(), "RscPost", {"comid", "company_id"});
    DB_Rsc_Post_NewPost sent;
    // Checked first, so that a bad value is refused before a photo or row is stored.
    if (!form.fill(sent))
        return refuse(visit, "invalid value");
    ServerTable &posts = m_tables.of(recordType<DB_Rsc_Post>());
    // With this habit, a repeated upload gets the row of the first one and changes nothing.
    // Without it, the upload is processed again under the same UUID.
    if (const DB_TableBase *known = posts.uploadedAs(form.uuid()); known && m_tables.habits().keepsReports)
        return answer(visit, *known);
    // An empty reply_to means a new report; otherwise it holds the id of the report replied to.
    const auto *report =
        sent.reply_to.isEmpty() ? nullptr : m_tables.find<DB_Rsc_Post>(sent.reply_to.toInt());
    // A missing report is only an error for a reply. Refusing it here keeps its photos out of the
    // store.
    if (!report && !sent.reply_to.isEmpty())
        return refuse(visit, "unknown report");

    // A reply joins the thread of its report, so its photos go to the same folder. A new report
    // takes the first 13 digits of its UUID: 3f2504e0-4f89-41d3-… gives 3f2504e04f894.
    const QString thread = report ? report->threadid : form.uuid().remove('-').left(13);
    Rsc_Post_Extra extra;
    extra.p_gender = sent.p_gender.toInt();
    extra.p_name = sent.p_name;
    extra.p_email = sent.p_email;
    extra.p_sponsor = sent.p_sponsor;
    extra.f_content = sent.f_content;
    extra.f_accordance = sent.f_accordance;
    extra.f_place = sent.f_place;
    // The tags come as elements separated by commas, without brackets. Adding these makes an
    // array, which is also valid if there are no tags.
    extra.tags = listIn<Rsc_Post_Extra::C_Tags>('[' + sent.tags + ']');
    QStringList files;
    // Uploaded files are compared by their bare names, so the folders in these paths are dropped.
    for (const QString &path : listIn<QString>(sent.pics))
        files << QFileInfo(path).fileName();
    for (const SentForm::Field &field : visit.form.fields) {
        if (field.file.empty())
            continue;
        const QString name = QString::fromStdString(field.file);
        // Such a file is noted but still stored and listed with the others.
        if (field.name != "RscPost[pics][]" || !files.contains(name))
            visit.notes << "an unexpected file";
        // The list gets the names made from the hashes, not the sent ones. It has to be complete
        // before fill writes extra into the post.
        extra.f_pics << PhotoApi::keep(m_photos,
                                       PhotoApi::reportFolder(sent.comid.toStdString(), thread.toStdString()),
                                       name, field.value);
    }

    const auto fill = [&](DB_TableBase &record) {
        // The cast relies on fill being used with the table of DB_Rsc_Post only. The thread goes
        // into threadid for a report but into parent_id for a reply, which is how the two are told
        // apart.
        auto &post = static_cast<DB_Rsc_Post &>(record);
        (report ? post.parent_id : post.threadid) = thread;
        post.uuidx = form.uuid();
        post.company_id = sent.company_id.toInt();
        post.comid = sent.comid.toInt();
        post.p_type = sent.p_type.toInt();
        post.p_from = sent.p_from;
        post.p_name = sent.p_name;
        post.p_userid = sent.p_userid;
        post.p_company_id = sent.p_company_id.toInt();
        post.p_ticketid = sent.p_ticketid;
        post.f_type = sent.f_type.toInt();
        // A report starts with the status for new ones. A reply has none, unless the server's
        // habits give it the same.
        const bool hasStatus = !report || m_tables.habits().givesRepliesStatus;
        post.f_status = int(hasStatus ? DB_Rsc_Post::f_statusEnum::新件 : DB_Rsc_Post::f_statusEnum::none);
        post.f_title = sent.f_title;
        post.inh_visible = sent.inh_visible;
        post.write_at = sent.write_at;
        post.extra = QString::fromUtf8(JsonWriter::write(extra, JsonWriter::KeepNulls));
        post.equips = sent.equips;
        post.contact_user = sent.contact_user;
        post.contact_phone = sent.contact_phone;
        post.speed_code = sent.speed_code;
        post.speed_name = sent.speed_name;
        post.speed_processing_days = sent.speed_processing_days;
        post.except_holiday = sent.except_holiday;
        post.scheduled_completion_date = sent.scheduled_completion_date;
        // Year and month follow the server's clock, not write_at, and are kept as text, with March
        // as "03".
        post.year = m_tables.now().toString(u"yyyy");
        post.month = m_tables.now().toString(u"MM");
    };
    // The rows written by follow refer to the post by its id, so the post has to be stored first.
    const auto &post = static_cast<const DB_Rsc_Post &>(m_tables.keep(posts, form.uuid(), 0, fill));
    follow(post, sent, form.uuid());
    visit.accepted = true;
    answer(visit, post);
    m_tables.show();
}

void ReportApi::follow(const DB_Rsc_Post &post, const DB_Rsc_Post_NewPost &sent, const QString &uuid)
{
    // Their UUIDs are derived from that of the report, so that a repeated upload creates no duplicates.
    const auto keep = [&]<class T>(const QString &name, const std::function<void(T &)> &fill) {
        // Facility 12 gets the UUID followed by /equip/12 as its key. The part after the UUID
        // keeps equipment, mails and the vendor's row of one report apart.
        m_tables.keep(m_tables.of(recordType<T>()), uuid + name, T().id,
                      [&](DB_TableBase &record) { fill(static_cast<T &>(record)); });
    };
    for (const int facility : listIn<int>(sent.equips)) {
        // The record type can't be deduced from a lambda passed as std::function, so it is given
        // explicitly, which for a generic lambda takes this way of calling.
        keep.operator()<DB_Rsc_Equip>("/equip/" + QString::number(facility), [&](DB_Rsc_Equip &line) {
            line.rsc_id = post.id;
            line.comid = post.comid;
            line.e_seq = facility;
        });
    }
    for (const QString &address : listIn<QString>(sent.email_cc_save)) {
        keep.operator()<DB_Rsc_User_Mail>("/mail/" + address, [&](DB_Rsc_User_Mail &mail) {
            mail.rsc_id = post.id;
            mail.date_published = mail.date_sent = mail.last_attempt = m_tables.now();
            mail.sender_user_id = sent.p_sponsor;
            mail.sender_name = sent.write_at;
            mail.sender_company_id = post.p_company_id;
            mail.to_email = address;
            // The name is the part of the address before the @.
            mail.to_name = address.section('@', 0, 0);
            mail.subject = post.f_title;
            mail.message = sent.f_content;
            mail.max_attempts = 3;
            // The row describes a mail that went out at the first of three attempts. Nothing is
            // sent here.
            mail.attempts = mail.success = 1;
        });
    }
    // A vendor who files a report is assigned to it.
    using Type = DB_Rsc_Post::f_typeEnum;
    // Vendors have two types of post, a private and a public one, and both lead to an assignment.
    if (post.f_type == int(Type::設備商發佈私領域) || post.f_type == int(Type::設備商發佈公領域)) {
        keep.operator()<DB_Rsc_Vendor_Mapping>("/vendor", [&](DB_Rsc_Vendor_Mapping &mapping) {
            mapping.rsc_id = post.id;
            mapping.ausername = sent.p_sponsor;
            mapping.assigned_company_id = post.p_company_id;
            mapping.role = int(DB_Rsc_Post::p_typeEnum::設備商);
        });
    }
    for (const int record : listIn<int>(sent.logs)) {
        // Ids without a record are skipped, so they don't keep the rest of the report from being
        // processed.
        if (m_tables.find<DB_Maintenance_Record>(record))
            m_tables.change<DB_Maintenance_Record>(record, [](auto &found) { found.repair_state = 1; });
    }
    // Patrol logs are looked up by text, unlike the maintenance records above with their numbers.
    for (const QString &log : listIn<QString>(sent.ids)) {
        if (m_tables.find<DB_Patrol_Check_Log>(log))
            m_tables.change<DB_Patrol_Check_Log>(log, [](auto &found) { found.repair_status = 1; });
    }
}
