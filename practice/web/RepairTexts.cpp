/*
 * Turns stored repair records into what the pages display: a state becomes a short text with a
 * colour, the photo names in a report's JSON become addresses, and an account becomes a name.
 * Nothing is kept between calls and no record is changed, so pages can call these functions in any
 * order.
 */
#include "practice/web/RepairTexts.h"

#include "practice/sync/PhotoApi.h"
#include "practice/sync/ServerTables.h"

#include "platform/data/JsonReader.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/Rsc_Post_Extra.h"

namespace {

const QString orange = "#B66B00", blue = "#005E93", red = "#C31414", green = "#007E31";

} // namespace

RepairTexts::State RepairTexts::of(const DB_Rsc_Post &report)
{
    using Status = DB_Rsc_Post::f_statusEnum;
    switch (report.f_statusE()) {
    case Status::新件:
        return {"新件", orange};
    case Status::執行:
        return {"執行", blue};
    case Status::等待驗收:
        return {"等待驗收", red};
    case Status::結案:
        return {"結案", green};
    default:
        return {"未結案", orange};
    }
}

RepairTexts::State RepairTexts::of(const DB_Rsc_Vendor_Mapping &vendor)
{
    using Progress = DB_Rsc_Post::f_progressEnum;
    // The record holds a plain number. One that matches no case, such as 99, gets the orange
    // default.
    switch (Progress(vendor.progress)) {
    case Progress::新案件:
        return {"等待回覆", orange};
    case Progress::處理中:
        return {"處理中", blue};
    case Progress::申請驗收:
        return {"申請驗收", red};
    case Progress::驗收未通過:
        return {"驗收未通過", red};
    case Progress::驗收通過:
        return {"驗收通過", green};
    default:
        return {"未結案", orange};
    }
}

RepairTexts::State RepairTexts::of(const DB_Rsc_Validate &request)
{
    // Just 1 and 2 are decisions; another number, such as 0, counts as still waiting.
    return request.result == 1   ? State{"通過", green}
           : request.result == 2 ? State{"未通過", red}
                                 : State{"待驗收", orange};
}

QStringList RepairTexts::photosOf(const DB_Rsc_Post &report)
{
    Rsc_Post_Extra extra;
    JsonReader(JsonReader::Replies).read(report.extra.toUtf8(), extra);
    // The folder depends on both comid and threadid. The slash makes the address start at the root
    // of the server.
    const QString folder =
        '/' + PhotoApi::reportFolder(std::to_string(report.comid), report.threadid.toStdString());
    QStringList photos;
    for (const QString &name : extra.f_pics)
        photos.append(folder + name);
    return photos;
}

QString RepairTexts::agentName(const ServerTables &tables, const QString &account)
{
    // An account without an agent is shown as it is.
    const auto *agent = tables.find<DB_Agent>(account);
    return agent ? agent->aname : account;
}

bool RepairTexts::isHalted(const DB_Rsc_Post &report, const DB_Rsc_Vendor_Mapping &vendor)
{
    // On a closed report nothing is halted, whatever the vendor's progress says.
    return report.f_statusE() != DB_Rsc_Post::f_statusEnum::結案 &&
           vendor.progress == int(DB_Rsc_Post::f_progressEnum::驗收未通過);
}
