/*
 * Creates the owners of the sample data and fills the lists that each one needs before it can have
 * assets: types, items, departments, staff, places and vendors. The content comes from the word
 * lists and the company's JSON, and a local function stamps each row with its owner, author and
 * date. Every owner gets a full set of rows, which describe() later finds by the community's
 * number. The agents must already be in the tables, because vendors take their names from them.
 */
#include "practice/sample/Owner.h"

#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Asset_Department.h"

namespace json = boost::json;

QList<Owner> Owner::all(const Sample &sample)
{
    // The company comes first, with number 0. Communities therefore need ids that are numbers
    // other than 0.
    QList<Owner> owners{{0, Sample::text(sample.company.all().at("company_name"))}};
    for (const json::value &community : sample.company.list("communities"))
        owners.append(
            {Sample::text(community.at("building_id")).toInt(), Sample::text(community.at("building_name"))});
    return owners;
}

QString Owner::photoFolder(const QString &kind) const
{
    // Community 12 has its photos of kind "property" in datadisk/inventory_file/12/property/, the
    // company in datadisk/inventory_file/company/3/property/. The 3 matches company().
    return "datadisk/inventory_file/" + (community ? QString::number(community) : "company/3") + '/' + kind +
           '/';
}

void Owner::addLists(Sample &sample) const
{
    // Every row has an owner and an author.
    const auto add = [&](auto row) {
        row.company_id = company();
        row.comid = community;
        row.uby = "王美玲";
        row.cdate = sample.ago(500 + sample.dice(300));
        // Not all record types have these fields, so they are set only where they exist.
        if constexpr (requires { row.udate; })
            row.udate = row.cdate;
        if constexpr (requires { row.comname; })
            row.comname = name;
        sample.add(row, row.cdate);
    };
    for (const Words::Type &each : sample.words.assetTypes + sample.words.consumableTypes) {
        DB_Asset_cat_type type;
        type.type_id = each.code;
        type.type_name = each.name;
        add(type);
        for (const Words::Item &other : each.items) {
            DB_Asset_cat_item item;
            // The type and item fields hold codes here. Assets refer to the ids of these rows
            // instead, and describe() translates.
            item.type_id = each.code;
            item.type_name = each.name;
            item.item_id = other.code;
            item.item_name = other.name;
            item.description = other.use;
            add(item);
        }
    }
    for (const json::value &each : sample.company.all().at("departments").as_array()) {
        DB_Asset_Department department;
        department.department_id = Sample::text(each.at("department_id"));
        department.department = Sample::text(each.at("department_name"));
        add(department);
    }
    for (const json::value &each : sample.company.list("staff")) {
        DB_Asset_Staff member;
        // User 7 becomes "E0007". Assets name their custodian by this value.
        member.employee_id = member.staff_id = "E" + Sample::text(each.at("user_id")).rightJustified(4, '0');
        member.staff_name = Sample::text(each.at("username"));
        member.staff_mobile = Sample::text(each.at("phone"));
        member.staff_email = Sample::text(each.at("email"));
        member.staff_status = "在職";
        member.department_id = Sample::text(each.at("department_id"));
        member.position_name = Sample::text(each.at("job"));
        member.work_date = "2024-03-04";
        add(member);
    }
    int number = 0;
    for (const Words::Store &store : sample.words.stores) {
        DB_Asset_Location location;
        location.location_no = "L" + QString::number(++number).rightJustified(3, '0');
        location.storage_name = store.name;
        location.build = community ? QString() : "總公司";
        location.floor = store.floor;
        location.area = store.area;
        location.space = store.space;
        location.location = store.floor + ' ' + store.space;
        add(location);
    }
    for (const Words::Vendor &each : sample.words.vendors) {
        DB_Asset_Vendor vendor;
        vendor.vendor_id = "V" + QString::number(each.id);
        // The account must belong to an existing agent, since the result is used without a check.
        vendor.vendor_name = sample.tables.find<DB_Agent>(each.account)->aname;
        vendor.vendor_type = "工程廠商";
        vendor.service_item = each.items;
        vendor.tax_id = each.tax;
        vendor.vendor_address = each.address;
        vendor.vendor_tel = each.tel;
        vendor.contact_name = each.contact;
        vendor.contact_mobile = each.mobile;
        vendor.vendor_mail = each.email;
        add(vendor);
    }
    QStringList sellers;
    for (const Words::Type &type : sample.words.assetTypes + sample.words.consumableTypes) {
        // Several types can share a seller. It becomes one vendor, whose service is the first of
        // these types.
        if (sellers.contains(type.seller))
            continue;
        sellers << type.seller;
        DB_Asset_Vendor vendor;
        // The seller is already in the list, so numbering starts at V101. Ids of the contractors
        // above must stay below that to remain unique.
        vendor.vendor_id = "V" + QString::number(100 + sellers.size());
        // describe() finds the vendor by exactly this name.
        vendor.vendor_name = type.seller;
        vendor.vendor_type = "供應商";
        vendor.service_item = type.name;
        vendor.vendor_tel = "02-2" + QString::number(100 + sample.dice(900)) + "-5500";
        vendor.contact_name = sample.name();
        add(vendor);
    }
}
