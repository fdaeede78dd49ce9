/*
 * Writes a history of push messages about stored reports to one account, from the oldest to the
 * newest. The reports of communities 27 and 15 must already be in the tables, because the messages
 * take their titles and ids from them.
 */
#include "practice/sample/SampleData.h"

#include "practice/PushServer.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Rsc_Post.h"

namespace {

constexpr int messages = 120;
constexpr int hoursBetween = 8;
constexpr int hoursUnread = 48;

boost::json::object payload(const QString &title, const QString &body, const QString &report, int community)
{
    // An empty report id turns the message into a notice.
    return {{"title", title.toStdString()},
            {"body", body.toStdString()},
            {"extra",
             {{"id", report.toStdString()},
              {"type", report.isEmpty() ? "notice" : "post"},
              {"comid", std::to_string(community)}}}};
}

QList<DB_Rsc_Post> reportsOf(const ServerTables &tables, int community)
{
    QList<DB_Rsc_Post> posts = tables.all<DB_Rsc_Post>(community);
    // Replies carry the thread of their report as parent_id, so only the reports themselves
    // remain.
    posts.removeIf([](const DB_Rsc_Post &post) { return !post.parent_id.isEmpty(); });
    return posts;
}

} // namespace

void SampleData::writeMessages(const ServerTables &tables, PushServer &push)
{
    static const QStringList titles{"修繕單有新回覆", "新的修繕提報", "修繕單已派工", "修繕單等待驗收"};
    const DateTime now = tables.now().toUtc();
    const QList<DB_Rsc_Post> reports[]{reportsOf(tables, 27), reportsOf(tables, 15)};
    for (int age = messages - 1; age >= 0; --age) {
        const bool second = age % 3 == 1;
        const int community = second ? 15 : 27;
        // The bool serves as index: 0 is community 27, 1 is community 15, in the order of the
        // array above.
        const DB_Rsc_Post &post = reports[second][age % reports[second].size()];
        const QString title = titles[age % titles.size()];
        boost::json::object about = payload(title, post.f_title, QString::number(post.id), community);
        if (age % 10 == 4)
            about = payload(title, "B1 車道感應燈不亮", QString::number(900000 + age), community);
        else if (age % 10 == 7)
            about = payload("系統公告", "本週三 22:00 至 23:00 系統維護，期間請先離線作業。", "", community);
        // The newest message is 12 minutes old. Ages 0 to 5 reach 40.2 hours and stay within the
        // limit of 48; age 6, at 48.2 hours, is the first beyond it.
        const double hours = age * hoursBetween + 0.2;
        push.write("lin.shufen", about, now.addSeconds(-3600 * hours), hours > hoursUnread);
    }
}
