#include "storage/records/DB_Rsc_Vendor_Mapping.h"

#include "core/signin/OAuthController.h"
#include "platform/data/Reflect.h"
#include "storage/records/DB_Agent.h"

REFLECT(DB_Rsc_Vendor_Mapping)

std::shared_ptr<DB_Agent> DB_Rsc_Vendor_Mapping::comm_Vendor() const
{
    return DB_Agent::FindByAUsername(ausername);
}

QString DB_Rsc_Vendor_Mapping::comm_Vendor_Name() const
{
    const QString *company = OAuthController::Companies().find(assigned_company_id);
    return company ? *company : comm_Vendor()->aname;
}
