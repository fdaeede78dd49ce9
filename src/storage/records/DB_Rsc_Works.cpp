/*
 * Resolves who leads the works. The version field decides how leader is read: above 1 it is an
 * account, otherwise the number of a staff row.
 */
#include "storage/records/DB_Rsc_Works.h"

#include "core/signin/OAuthController.h"
#include "platform/data/Reflect.h"
#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Rsc_Staff.h"

REFLECT(DB_Rsc_Works)

QString DB_Rsc_Works::comm_belong() const { return DB_Agent::NameOf(belong); }

QString DB_Rsc_Works::leader_name() const
{
    const QString name = comm_leader().username;
    // With version 2 an unresolved "abc" is shown as "abc". With version 1 an unresolved "17"
    // gives an empty name, not the bare number.
    return name.isEmpty() && version > 1 ? leader : name;
}

OauthUser DB_Rsc_Works::comm_leader() const
{
    if (version > 1)
        return OAuthController::userRepositoryData().value(leader);

    OauthUser person;
    const int id = leader.toInt();
    // toInt() gives 0 for text that isn't a number, so such a leader yields an empty user without
    // a query.
    if (id > 0) {
        const auto staff = DB_Rsc_Staff::FindById(id);
        person.username = staff->name;
        person.account = QString::number(staff->id);
        person.email = staff->email;
        person.job = staff->job_title;
        person.phone = staff->phone;
        person.sex = staff->gender;
    }
    return person;
}
