#include "records/DB_Rsc_Works.h"

#include "data/Reflect.h"
#include "records/DB_Agent.h"
#include "records/DB_Rsc_Staff.h"
#include "settings/UserSetting.h"

REFLECT(DB_Rsc_Works)

QString DB_Rsc_Works::comm_belong() const
{
    if (belong.isEmpty())
        return "";
    const QString name = DB_Agent::FindByAUsername(belong)->aname;
    if (!name.isEmpty())
        return name;
    bool isCompany = false;
    const int company = belong.toInt(&isCompany);
    return isCompany ? SettingFile::Setting<UserSetting>().Companies.value(company, "") : "";
}

OauthUser DB_Rsc_Works::comm_leader() const
{
    if (version > 1) {
        const auto &signIn = SettingFile::Setting<UserSetting>();
        const auto *known =
            signIn.com_UserRepository ? signIn.com_UserRepository->find(signIn.COMID) : nullptr;
        return known ? known->data.value(leader) : OauthUser();
    }

    OauthUser person;
    const int id = leader.toInt();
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
