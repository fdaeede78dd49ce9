/*
 * Creates reports with their posters, subjects, replies, equipment lines and mails. addReport
 * takes its variety from a running number, which fixes status and poster, while random draws
 * settle the details. It fills the post and its extra data in memory, stores the post to obtain
 * its id, and then adds the rows that refer to it. addPumpReports uses chosen numbers to get known
 * states; addReports covers the communities with consecutive numbers. Agents, residents and
 * facilities must exist before.
 */
#include "practice/sample/ReportCase.h"

#include "practice/sync/Inquiry.h"

#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Inhabitant.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_User_Mail.h"

namespace {

using Status = ReportCase::Status;
using Source = DB_Rsc_Post::f_typeEnum;
using Poster = ReportCase::Poster;

// Fills in who wrote the report. The community of the post must be set before, as residents are
// picked from it.
void choosePoster(Sample &sample, ReportCase &report, int number)
{
    static const QList<std::pair<Source, Poster>> sources{
        {Source::管理中心, Poster::經理},           {Source::住戶公領域, Poster::住戶},
        {Source::住戶私領域, Poster::住戶},         {Source::代發公領域, Poster::住戶},
        {Source::設備商發佈公領域, Poster::設備商}, {Source::管理中心, Poster::經理},
        {Source::代發私領域, Poster::住戶},         {Source::建商發佈公領域, Poster::建商},
        {Source::CRM客戶私領域, Poster::CRM客戶},   {Source::代發CRM客戶公領域, Poster::CRM客戶},
        {Source::設備商發佈私領域, Poster::設備商}, {Source::建商發佈私領域, Poster::建商},
        {Source::CRM客戶公領域, Poster::CRM客戶},   {Source::代發CRM客戶私領域, Poster::CRM客戶}};
    // The 14 pairs repeat: number 16 gives index 2, a resident's private report.
    const auto [source, poster] = sources[number % sources.size()];
    DB_Rsc_Post &post = report.post;
    post.f_type = int(source);
    post.p_type = int(poster);
    if (poster == Poster::經理) {
        post.p_from = "青簷物業管理";
        post.p_name = post.write_at = "林淑芬";
        post.p_userid = report.extra.p_sponsor = "lin.shufen";
        post.p_company_id = WorkOrder::ownCompany;
        report.extra.p_email = "lin.shufen@qingyan.example";
        report.extra.p_gender = 0;
    } else if (poster == Poster::設備商 || poster == Poster::建商) {
        const Words::Vendor &vendor = sample.pick(sample.words.vendors);
        // A builder has the fixed company name, but person, account and mail still come from a
        // random vendor.
        post.p_from = poster == Poster::建商 ? QString("翠堤建設")
                                             : sample.tables.find<DB_Agent>(vendor.account)->aname;
        post.p_name = post.write_at = vendor.contact;
        post.p_userid = report.extra.p_sponsor = vendor.account;
        post.p_company_id = vendor.id;
        report.extra.p_email = vendor.email;
    } else {
        // Also covers the CRM customers, who are picked from the same residents. The copy is
        // needed because the list is temporary.
        const DB_Inhabitant resident = sample.pick(sample.tables.all<DB_Inhabitant>(post.comid));
        post.p_from = resident.ilocaladdr;
        post.p_name = resident.iname;
        post.p_userid = resident.iintid;
        post.write_at = resident.iname;
        post.contact_user = resident.iname;
        post.contact_phone = resident.icellphone;
        report.extra.p_email = resident.iemail;
        report.extra.p_gender = resident.isex;
    }
    report.extra.p_name = post.p_name;
}

// A report about a single facility takes its subject from it.
void chooseSubject(Sample &sample, ReportCase &report, const QList<DB_Facility> &facilities)
{
    // A list with one facility decides the matter without a draw; otherwise about 70 percent of
    // the reports concern a facility.
    if (facilities.size() == 1 || sample.chance(70)) {
        report.facility = sample.pick(facilities);
        const Words::Kind &kind = sample.words.kind(report.facility->name);
        const QString fault = sample.pick(kind.faults);
        report.subject = kind.subject;
        report.post.f_title = report.facility->floor + ' ' + kind.name + fault;
        report.extra.f_content = report.facility->buildno + ' ' + report.facility->floor + ' ' + kind.space +
                                 "，" + fault + "，請派員檢查。";
        report.extra.f_place = report.facility->GetPosition();
        report.post.equips = ReportCase::json(QList<int>{report.facility->seq});
    } else {
        const Words::Complaint &complaint = sample.pick(sample.words.complaints);
        report.subject = complaint.subject;
        report.post.f_title = complaint.title;
        report.extra.f_content = complaint.text;
        // A complaint takes place from the poster's origin, so choosePoster must have run already.
        report.extra.f_place = report.post.p_from;
        report.post.equips = "[]";
    }
}

void addReply(Sample &sample, const ReportCase &report, int number)
{
    DB_Rsc_Post reply;
    // The thread id of the report is what marks this post as a reply.
    reply.parent_id = report.post.threadid;
    reply.uuidx = sample.guid();
    reply.comid = report.post.comid;
    reply.company_id = report.post.company_id;
    reply.f_title = report.post.f_title;
    reply.inh_visible = 1;
    Rsc_Post_Extra extra;
    // Replies rotate: number 0 is from the poster, 1 from staff, 2 from the vendor. If no company
    // is assigned, the poster writes number 2 as well.
    if (number % 3 == 1) {
        reply.f_type = int(Source::管理中心);
        reply.p_type = int(Poster::公司單位);
        reply.p_from = "青簷物業管理";
        reply.p_name = "陳志豪";
        reply.p_userid = "chen.zhihao";
        extra.f_content = sample.pick(sample.words.answers.staff);
    } else if (number % 3 == 2 && report.company) {
        reply.f_type = int(Source::設備商發佈公領域);
        reply.p_type = int(Poster::設備商);
        reply.p_from = sample.tables.find<DB_Agent>(report.agent)->aname;
        reply.p_name = reply.p_from;
        reply.p_userid = report.agent;
        extra.f_content = sample.pick(sample.words.answers.vendor);
    } else {
        reply.f_type = report.post.f_type;
        reply.p_type = report.post.p_type;
        reply.p_from = report.post.p_from;
        reply.p_name = report.post.p_name;
        reply.p_userid = report.post.p_userid;
        extra.f_content = sample.pick(sample.words.answers.resident);
    }
    extra.p_name = reply.p_name;
    if (sample.chance(25))
        extra.f_pics << report.photo(sample);
    reply.extra = ReportCase::json(extra);
    // The offset grows with the number, 0.1, 0.8, 1.5 and so on, to spread the replies over time.
    reply.c_date = reply.e_date = report.later(sample, 0.1 + number * 0.7);
    sample.add(reply, reply.c_date);
}

// Needs a report with a facility and a stored post; addReport checks the first and adds the post
// before the call.
void addEquipment(Sample &sample, const ReportCase &report)
{
    DB_Rsc_Equip line;
    line.rsc_id = report.post.id;
    line.comid = report.post.comid;
    line.e_seq = report.facility->seq;
    line.e_condition = 2 + sample.dice(10);
    line.e_desc = report.extra.f_content + "\n\n現場已拍照。\n已通知管理中心。";
    line.e_pics = QStringLiteral(R"({"pic1":"%1","pic2":"","pic3":""})").arg(report.photo(sample));
    for (const DB_Eq_Component &part : sample.tables.all<DB_Eq_Component>(line.comid)) {
        // Only parts from the system of the facility qualify; sysname holds the category key as
        // text. A later match overwrites an earlier one, so the line names one component at most.
        if (QString::number(part.category) == report.facility->sysname && sample.chance(50))
            line.e_components = QStringLiteral(R"([{"id":"%1","name":"%2"}])").arg(part.id).arg(part.name);
    }
    line.c_date = report.later(sample, 0.05);
    sample.add(line, line.c_date);
}

void addMail(Sample &sample, const ReportCase &report)
{
    const Words::Vendor &vendor = sample.pick(sample.words.vendors);
    DB_Rsc_User_Mail mail;
    mail.rsc_id = report.post.id;
    mail.date_published = mail.last_attempt = mail.date_sent = report.later(sample, 0.01);
    mail.sender_user_id = "lin.shufen";
    mail.sender_name = "林淑芬";
    mail.sender_company_id = WorkOrder::ownCompany;
    mail.from_email = "noreply@qingyan.example";
    mail.to_email = vendor.email;
    mail.to_name = vendor.contact;
    mail.subject = report.post.f_title;
    mail.message = report.extra.f_content;
    mail.max_attempts = 3;
    mail.attempts = mail.success = 1;
    sample.add(mail, mail.date_sent);
}

void addReport(Sample &sample, int community, int number, const QList<DB_Facility> &facilities)
{
    static const QList<Status> states{Status::新件, Status::執行, Status::結案, Status::等待驗收,
                                      Status::執行, Status::結案, Status::執行, Status::未結案,
                                      Status::結案, Status::新件};
    // Ten states repeat, so number 12 has the state at index 2, which is closed. The order of the
    // list matters to addPumpReports.
    const Status status = states[number % states.size()];
    ReportCase report;
    // New ones are recent, closed ones weeks old.
    const int age = status == Status::新件   ? sample.dice(3)
                    : status == Status::結案 ? 12 + number * 3
                                             : 2 + sample.dice(20);
    report.date = sample.ago(age);
    DB_Rsc_Post &post = report.post;
    post.comid = community;
    post.company_id = sample.chance(50) ? 0 : WorkOrder::ownCompany;
    post.c_date = post.e_date = report.date;
    post.threadid = sample.digest().left(13);
    post.uuidx = sample.guid();
    post.f_status = int(status);
    post.inh_visible = 1;
    post.year = report.date.toString(u"yyyy");
    post.month = report.date.toString(u"MM");
    choosePoster(sample, report, number);
    chooseSubject(sample, report, facilities);
    // The limit is drawn anew on each pass. The first photo is subject only to the 15 percent
    // stop, the second also needs a draw of 1, and a third is impossible.
    for (int photo = 0; photo < 1 + sample.dice(2) && !sample.chance(15); ++photo)
        report.extra.f_pics << report.photo(sample);
    if (post.f_type == int(Source::管理中心))
        report.extra.f_accordance = "由委員 " + sample.name() + " 發函交辦";
    const Words::Speed &speed = sample.pick(sample.words.speeds);
    post.speed_code = speed.code;
    post.speed_name = speed.name;
    post.speed_processing_days = speed.days;
    post.except_holiday = 1;
    // The days are stored as text. Text that is not a number converts to 0, which makes the report
    // due on its own day.
    post.scheduled_completion_date = report.date.date().addDays(speed.days.toInt());
    if (status == Status::結案) {
        post.f_action = sample.chance(15) ? int(DB_Rsc_Post::f_actions::自行修繕) : 0;
        post.real_completion_date = report.later(sample, 6);
        // Gives whole hundreds from 1000 to 9900.
        post.f_price = 100 * (10 + sample.dice(90));
    }
    report.extra.diy = post.f_action != 0;
    DateTime changed = report.later(sample, status == Status::結案 ? 6 : 0.6);
    // Signed are the reports that await acceptance and those that are closed.
    post.Set_SIGN(status == Status::等待驗收 || status == Status::結案);
    if (status != Status::新件 && number % 3 == 1) {
        startInquiry(sample.company, post, report.extra);
        changed = sample.now; // mark as changed, because devices may have the addresses of an earlier run
    }
    // Comes after startInquiry, which is handed the extra data as well, so the stored text
    // includes what it may have set.
    post.extra = ReportCase::json(report.extra);
    // The id is kept in the report because equipment lines and mails refer to it.
    post.id = sample.add(post, changed).id;

    if (report.facility)
        addEquipment(sample, report);
    // Assignment comes before the replies, since addReply reads the company and agent of the
    // report.
    if (status != Status::新件)
        report.assign(sample);
    if (sample.chance(25))
        addMail(sample, report);
    // The count is drawn once, at the start: up to 1 reply for new reports and up to 5 for others.
    for (int reply = 0, count = sample.dice(status == Status::新件 ? 2 : 6); reply < count; ++reply)
        addReply(sample, report, reply);
}

} // namespace

void SampleParts::addPumpReports(Sample &sample)
{
    // The values index the list of states in addReport: 0 is new, 2 closed, 6 in work. Reordering
    // that list would change these reports.
    constexpr int community = 27, isNew = 0, closed = 2, inWork = 6; // indexes of reports with fixed states
    QList<DB_Facility> pumps = sample.tables.all<DB_Facility>(community);
    pumps.removeIf([](const DB_Facility &facility) { return facility.name != "揚水泵浦"; });
    // Passing a single pump makes chooseSubject use it, so the two closed reports concern
    // different pumps, and the open ones below the first pump. At least two pumps are required.
    for (const DB_Facility &pump : pumps.first(2))
        addReport(sample, community, closed, {pump});
    for (const int open : {isNew, inWork})
        addReport(sample, community, open, pumps.first(1));
}

void SampleParts::addReports(Sample &sample)
{
    // Runs on across communities, so a second community does not begin with the same states: after
    // 56 reports it starts at index 6.
    int number = 0;
    for (const Words::Community &community : sample.words.communities) {
        QList<DB_Facility> facilities = sample.tables.all<DB_Facility>(community.id);
        // Retired facilities get no new reports; their successors stay in the list.
        facilities.removeIf([](const DB_Facility &facility) { return facility.t_date.isSet(); });
        const int count = community.buildings.first().floors > 10 ? 56 : 24;
        for (int i = 0; i < count; ++i)
            addReport(sample, community.id, number++, facilities);
    }
}
