/*
 * Finds accounts by name, and turns a `belong` value into a display name, trying the accounts
 * before the companies.
 */
#include "storage/records/DB_Agent.h"

#include "core/signin/OAuthController.h"
#include "platform/data/Reflect.h"
#include "storage/database/Database.h"

REFLECT(DB_Agent)

std::shared_ptr<DB_Agent> DB_Agent::FindByAUsername(const QString &ausername)
{
    const auto agent = I()->Find<DB_Agent>("ausername", ausername);
    return agent ? agent : std::make_shared<DB_Agent>();
}

QString DB_Agent::NameOf(const QString &belong)
{
    if (belong.isEmpty())
        return "";
    // No null check is needed, since FindByAUsername returns an empty record instead.
    const QString name = FindByAUsername(belong)->aname;
    if (!name.isEmpty())
        return name;
    bool isCompany = false;
    // For "12", the company with id 12 is looked up; "abc" isn't a number and gives "".
    const int company = belong.toInt(&isCompany);
    return isCompany ? OAuthController::Companies().value(company, "") : "";
}
