/*
 * Creates the people that other rows refer to: agents, staff, residents and contacts, along with
 * the service speeds. Staff and some of the residents come from the company data, the rest from
 * the word lists and random draws. Facilities and reports look up agents by account and pick
 * residents of a community, so addPeople has to run before them. addNewVendors is a separate step
 * that adds agents for another list of vendors.
 */
#include "practice/sample/Sample.h"

#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Inhabitant.h"
#include "storage/records/DB_Rsc_Staff.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Service_Speed.h"

namespace json = boost::json;

namespace {

// Gives numbers such as 0912-345-678. The offsets 10 and 100 keep the groups at two and three
// digits, so no padding is needed.
QString phone(Sample &sample)
{
    return QStringLiteral("09%1-%2-%3")
        .arg(10 + sample.dice(80))
        .arg(100 + sample.dice(900))
        .arg(100 + sample.dice(900));
}

void addAgent(Sample &sample, const QString &account, const QString &name, int community, int director = 0)
{
    DB_Agent agent;
    agent.ausername = account;
    // Numbered by the rows already present: with 5 agents stored, the next one gets 105.
    agent.agent_id = 100 + int(sample.tables.of(recordType<DB_Agent>()).rows.size());
    agent.aname = name;
    // The prefix has 7 characters and the padded account 53, which makes 60, the length of a
    // bcrypt hash. No password is hashed here.
    agent.apasswd = "$2y$10$" + account.leftJustified(53, 'x');
    agent.acreator = "admin";
    agent.adatetime = sample.ago(900);
    agent.comid = community;
    agent.director = director;
    sample.add(agent, sample.ago(200 + sample.dice(600)));
}

void addVendors(Sample &sample, const QList<Words::Vendor> &vendors)
{
    // The name comes from the company data by vendor id, and vendors are assigned to community 27.
    for (const Words::Vendor &vendor : vendors)
        addAgent(sample, vendor.account, Sample::text(sample.company.nameOf(vendor.id)), 27);
}

void addResident(Sample &sample, int community, const QString &key, const QString &name, int sex,
                 const QString &mobile, const QString &household, const QString &address)
{
    DB_Inhabitant resident;
    resident.iname = name;
    resident.isex = sex;
    resident.iintid = key;
    resident.ipasswd = "$2y$10$" + key.leftJustified(53, 'x');
    resident.icellphone = mobile;
    resident.istate = 1;
    resident.icreator = "admin";
    resident.idatetime = sample.ago(700);
    resident.hid = household;
    resident.ilocaladdr = address;
    resident.comid = community;
    sample.add(resident, sample.ago(30 + sample.dice(600)));
}

void addResidents(Sample &sample, const Words::Community &community)
{
    // Residents listed in the company data come first; the id there is text and has to be
    // converted for the comparison.
    for (const json::value &each : sample.company.list("communities")) {
        if (Sample::text(each.at("building_id")).toInt() != community.id)
            continue;
        for (const json::value &home : each.at("homes").as_array()) {
            for (const json::value &person : home.at("people").as_array()) {
                addResident(sample, community.id, Sample::text(person.at("id")),
                            Sample::text(person.at("iname")), int(person.at("isex").as_int64()),
                            Sample::text(person.at("phone")), Sample::text(home.at("hid")),
                            Sample::text(home.at("haddr_number")));
            }
        }
    }
    // Generated households are numbered per community: the first one in 27 is 27001, and its
    // resident has the key 270011. The counter runs on across buildings, so their households do
    // not share numbers.
    int household = community.id * 1000;
    for (const Words::Building &building : community.buildings) {
        // Makes one household for each floor from the second up; a building with a single floor
        // gets none.
        for (int floor = 2; floor <= building.floors; ++floor) {
            const QString address =
                community.address + ' ' + building.name + ' ' + QString::number(floor) + " 樓";
            ++household;
            addResident(sample, community.id, QString::number(household * 10 + 1), sample.name(),
                        sample.dice(2), phone(sample), QString::number(household), address);
        }
    }
}

} // namespace

void SampleParts::addPeople(Sample &sample)
{
    for (const json::value &each : sample.company.list("staff")) {
        const json::array &communities = each.at("communities").as_array();
        // An agent has room for one community only, so the last one in the list is used.
        addAgent(sample, Sample::text(each.at("account")), Sample::text(each.at("username")),
                 Sample::text(communities.back()).toInt());
        DB_Rsc_Staff member;
        member.id = Sample::text(each.at("user_id")).toInt();
        member.name = Sample::text(each.at("username"));
        member.dptm_id = int(each.at("department_id").as_int64());
        member.job_title = Sample::text(each.at("job"));
        member.gender = int(each.at("sex").as_int64());
        member.phone = Sample::text(each.at("phone"));
        member.email = Sample::text(each.at("email"));
        member.c_date = sample.ago(700);
        sample.add(member, sample.ago(100 + member.id));
    }
    for (const Words::Vendor &vendor : sample.words.vendors) {
        DB_Rsc_Staff worker;
        // Offset by 100 from the vendor id, so vendor 7 becomes worker 107.
        worker.id = 100 + vendor.id;
        worker.name = vendor.contact;
        worker.job_title = "現場負責人";
        worker.phone = vendor.mobile;
        worker.email = vendor.email;
        worker.c_date = sample.ago(600);
        sample.add(worker, worker.c_date);
    }
    addAgent(sample, "qingyan.works", Sample::text(sample.company.all().at("company_name")) + " 工務組", 27);
    addVendors(sample, sample.words.vendors);
    for (const Words::Community &community : sample.words.communities) {
        // One chairperson for each community, with an account such as "committee27" and the
        // director flag set to 1.
        addAgent(sample, "committee" + QString::number(community.id), sample.name() + " 主任委員",
                 community.id, 1);
        addResidents(sample, community);
    }

    // Both companies get the same speeds as rows of their own.
    for (const int company : {3, 8}) {
        for (const Words::Speed &speed : sample.words.speeds) {
            DB_Service_Speed level;
            level.company_id = company;
            level.code = speed.code;
            level.name = speed.name;
            level.processing_days = speed.days;
            level.created_at = sample.ago(800);
            sample.add(level, {});
        }
    }
    // Gives both accounts a contact for each vendor in the word list.
    for (const QString &account : {QString("lin.shufen"), QString("chen.zhihao")}) {
        for (const Words::Vendor &vendor : sample.words.vendors) {
            DB_Rsc_User_Contact contact;
            contact.sender_company_id = 3;
            contact.sender_user_id = account;
            contact.contact_name = vendor.contact;
            contact.contact_email = vendor.email;
            contact.c_date = contact.e_date = sample.ago(60 + sample.dice(100));
            sample.add(contact, contact.e_date);
        }
    }
}

// Adds agents only; these vendors get no worker and no contact entries.
void SampleParts::addNewVendors(Sample &sample) { addVendors(sample, sample.words.newVendors); }
