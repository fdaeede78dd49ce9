/*
 * Supplies the texts and checks for a repair assignment: the message when the server's state has
 * moved on, whether the report is gone, and the name to show for the assignee.
 */
#include "storage/records/DB_Rsc_Vendor_Mapping.h"

#include "core/signin/OAuthController.h"
#include "platform/data/Reflect.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Rsc_Post.h"

REFLECT(DB_Rsc_Vendor_Mapping)

QString DB_Rsc_Vendor_Mapping::Overtaken(const DB_Rsc_Vendor_Mapping *server_data, Database &database) const
{
    using Progress = DB_Rsc_Post::f_progressEnum;
    // The step 申請驗收 is called 施工驗收 in the message, and other steps 修繕工作確認. Without server data the
    // last argument is an empty string.
    return DB_Rsc_Post::Overtaken(Subject(database),
                                  progress == int(Progress::申請驗收) ? "施工驗收" : "修繕工作確認",
                                  server_data ? codeName(Progress(server_data->progress)) : QString());
}

bool DB_Rsc_Vendor_Mapping::IsLate(Database &database) const
{
    const auto report = database.Find<DB_Rsc_Post>("id", rsc_id);
    // A report that isn't found counts as deleted. The null test has to come first.
    return !report || report->is_del;
}

std::shared_ptr<DB_Agent> DB_Rsc_Vendor_Mapping::comm_Vendor() const
{
    return DB_Agent::FindByAUsername(ausername);
}

QString DB_Rsc_Vendor_Mapping::comm_Vendor_Name() const
{
    // The account is looked up only if the company id has no entry.
    const QString *company = OAuthController::Companies().find(assigned_company_id);
    return company ? *company : comm_Vendor()->aname;
}
