/*
 * Creates patrol forms, plans and logs for the patrols of each community. The Round collects keys
 * on the way: addPatrols fills in the categories, addForm the form and its questions, addPlan the
 * plan, and addLogs then uses them to link facilities and to write a log for each day and time.
 * walk completes a log that was carried out; others are stored as planned. Categories and
 * facilities are looked up by name in the tables, so they must exist first.
 */
#include "practice/sample/Sample.h"

#include "platform/data/JsonWriter.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Answer_Log.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_File.h"
#include "storage/records/DB_Patrol_Check_Form.h"
#include "storage/records/DB_Patrol_Check_Log.h"

namespace {

using InputStyle = DB_Patrol_Check_Form_Content::InputStyle;

constexpr int daysBack = 10;
constexpr int daysAhead = 7;
constexpr int facilitiesEach = 8;

// A patrol of a community whose rows are being created.
struct Round {
    // A reference into the word lists, which therefore must outlive the round. The strings below
    // start empty and are filled with keys as the rows are stored.
    const Words::Patrol &words;
    int community;
    QString class_ = {};
    QString system = {};
    QString plan = {};
    QString form = {};
    QStringList questions = {};
};

// Returns the key as text, because class and system are stored as text in the patrol rows. The
// first match wins, and an unknown name gives an empty string.
QString category(Sample &sample, int community, const QString &name)
{
    for (const DB_Eq_Category &each : sample.tables.all<DB_Eq_Category>(community)) {
        if (each.name == name)
            return QString::number(each.seq);
    }
    return {};
}

void addForm(Sample &sample, Round &round)
{
    DB_Patrol_Check_Form form;
    form.comid = round.community;
    form._class = round.class_;
    form.sysname = round.system;
    form.title = round.words.name + "檢查表";
    form.created_at = form.updated_at = sample.ago(300);
    // The form is stored before its questions, since each of them refers to its id.
    round.form = sample.add(form, form.updated_at).id;
    for (const InputStyle::mExtra &question : round.words.questions) {
        DB_Patrol_Check_Form_Content content;
        content.comid = round.community;
        content.patrol_check_form_id = round.form;
        // The result is dereferenced without a test, so the type in the word list must be a name
        // that InputType knows.
        content.type = int(*codeFrom<InputStyle::InputType>(question.type));
        content.topic = question.title;
        content.extra = QString::fromUtf8(JsonWriter::write(question));
        // The list of keys grows with each question, so its size gives the positions 1, 2, 3 and
        // so on.
        content.order_by = int(round.questions.size()) + 1;
        content.created_at = content.updated_at = form.created_at;
        // Keys are kept in the order of words.questions; walk relies on the same index for a
        // question and its key.
        round.questions << sample.add(content, form.updated_at).id;
    }
}

void addPlan(Sample &sample, Round &round)
{
    DB_Patrol_Check plan;
    plan.comid = round.community;
    plan._class = round.class_;
    plan.sysname = round.system;
    plan.item_name = round.words.name;
    plan.period_type = 1;
    // One round for each time of day listed in the words, matching the logs that addLogs writes
    // for a day.
    plan.period_times = int(round.words.times.size());
    plan.week_days = "1,2,3,4,5,6,7";
    plan.start_date = sample.today.addDays(-300);
    plan.end_date = sample.today.addDays(400);
    plan.patrol_check_name = "陳志豪";
    plan.patrol_check_phone = "0935-218-440";
    plan.create_account = plan.edit_account = "lin.shufen";
    plan.created_at = plan.updated_at = sample.ago(300);
    round.plan = sample.add(plan, plan.updated_at).id;

    DB_Patrol_Check_File file;
    file.comid = round.community;
    file.patrol_check_main_record_id = round.plan;
    file.show_name = round.words.name + "路線圖.pdf";
    file.file_name = sample.photo("datadisk/patrol_check/", "Document");
    // The path leaves out the "datadisk/" under which the file is written.
    file.file_path = "patrol_check/" + file.file_name;
    file.file_size = "182 KB";
    file.created_at = file.updated_at = plan.created_at;
    sample.add(file, file.updated_at);
}

// Option lists must have the good answer first and the bad one last. Ranges and texts do not
// depend on the result.
QStringList answerTo(Sample &sample, const InputStyle::mExtra &question, bool good)
{
    const QStringList options = question.content.value_or(QStringList());
    if (question.type == "singleOption" || question.type == "moreOption")
        return {good ? options.first() : options.last()};
    if (question.type == "range")
        return {
            // For a range from 10 to 20 and a draw of 4 this gives 14.5. The draw is below the
            // width of the range, so adding 0.5 does not pass the upper end.
            QString::number(options[0].toInt() + sample.dice(options[1].toInt() - options[0].toInt()) + 0.5)};
    // Other types get a list with one null string rather than an empty list.
    return {question.type == "singleText" ? "P-" + QString::number(1 + sample.dice(20)) : QString()};
}

void walk(Sample &sample, const Round &round, DB_Patrol_Check_Log log, const QString &subject)
{
    const bool good = sample.chance(92);
    log.status = good ? 1 : -1;
    log.cause = good ? QString("") : sample.pick(sample.words.causes);
    log.repair_status = !good && sample.chance(40);
    log.real_patrol_check_name = "chen.zhihao";
    // A round of today could otherwise end later than the present moment, as the draw reaches up
    // to 19:00.
    log.updated_at = std::min(log.date.addSeconds(9 * 3600 + sample.dice(36000)), sample.now);
    QList<InputStyle::mExtra> answers = round.words.questions;
    for (InputStyle::mExtra &question : answers)
        question.answer = answerTo(sample, question, good);
    // The questions are written together with their answers, so the log can be read without the
    // form.
    log.answers = QString::fromUtf8(JsonWriter::write(answers, JsonWriter::KeepNulls));
    QList<DB_Patrol_Check_Log::PatrolImg> photos;
    const QString folder = QString::number(round.community) + '/';
    if (!good)
        photos.append({"巡檢", folder + sample.photo("rsc/uploads/patrol/" + folder, subject)});
    log.pics = QString::fromUtf8(JsonWriter::write(photos));
    const QString id = sample.add(log, log.updated_at).id;

    // Separate answer rows exist only for rounds that found a problem; the condition ends the loop
    // at once for good ones.
    for (int i = 0; !good && i < answers.size(); ++i) {
        DB_Patrol_Check_Answer_Log answer;
        answer.comid = round.community;
        answer.patrol_check_form_id = round.form;
        answer.patrol_check_form_content_id = round.questions[i];
        answer.patrol_check_log_id = id;
        answer.answer = answers[i].answer->join(',');
        answer.created_at = answer.updated_at = log.updated_at;
        sample.add(answer, log.updated_at);
    }
}

void addLogs(Sample &sample, const Round &round, const DB_Facility &facility)
{
    DB_Patrol_Check_Equip_Link link;
    link.comid = round.community;
    link.patrol_check_main_record_id = round.plan;
    link.patrol_check_form_id = round.form;
    link.equip_id = facility.seq;
    link.create_account = "lin.shufen";
    link.created_at = link.updated_at = sample.ago(290);
    // Logs refer to this link and not to the facility, so it has to be stored before them.
    const QString key = sample.add(link, link.updated_at).id;
    // Covers 18 days, from 10 days ago to 7 days ahead. With two times a day that makes 36 logs
    // for a facility.
    for (int day = -daysBack; day <= daysAhead; ++day) {
        for (const QString &time : round.words.times) {
            DB_Patrol_Check_Log log;
            log.comid = round.community;
            log.patrol_check_equip_record_id = key;
            log.plan_time = time;
            log.date = sample.today.addDays(day);
            log.created_at = log.updated_at = sample.ago(daysBack + 1);
            // Past rounds are nearly always walked, those of today in about a third of the cases,
            // and future ones never.
            if (day < 0 ? sample.chance(96) : day == 0 && sample.chance(35))
                walk(sample, round, log, sample.words.kind(facility.name).subject);
            else
                sample.add(log, log.updated_at);
        }
    }
}

} // namespace

void SampleParts::addPatrols(Sample &sample)
{
    for (const Words::Community &community : sample.words.communities) {
        for (const Words::Patrol &words : sample.words.patrols) {
            Round round{words, community.id};
            round.class_ = category(sample, community.id, words.class_);
            round.system = category(sample, community.id, words.system);
            addForm(sample, round);
            addPlan(sample, round);
            int left = facilitiesEach;
            for (const DB_Facility &facility : sample.tables.all<DB_Facility>(community.id)) {
                const Words::Kind &kind = sample.words.kind(facility.name);
                // The counter has to be tested last, so that only facilities that fit the patrol
                // use up one of the eight places.
                if (!facility.t_date.isSet() && words.subjects.contains(kind.subject) && left-- > 0)
                    addLogs(sample, round, facility);
            }
        }
    }
}
