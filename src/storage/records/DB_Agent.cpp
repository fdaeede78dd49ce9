#include "records/DB_Agent.h"

#include "data/Reflect.h"
#include "queries/db_inter.h"

REFLECT(DB_Agent)

std::shared_ptr<DB_Agent> DB_Agent::FindByAUsername(const QString &ausername)
{
    const auto agent = db_inter::Get_AgentByID(ausername);
    return agent ? agent : std::make_shared<DB_Agent>();
}
