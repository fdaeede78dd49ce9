/*
 * Describes who owns sample assets and consumables, and fills in the fields that both have in
 * common. Owners come from all(); for each one, addLists() has to run before describe(), which
 * looks up the rows that it created. Exactly one of the community's and the company's number is
 * set, the other is 0.
 */
#pragma once

#include "practice/sample/Sample.h"

#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Asset_Staff.h"
#include "storage/records/DB_Asset_Vendor.h"
#include "storage/records/DB_Asset_cat_item.h"
#include "storage/records/DB_Asset_cat_type.h"

// The owner of assets and consumables: the company or a community.
struct Owner {
    int community; // 0: the company
    QString name;

    static QList<Owner> all(const Sample &sample);
    int company() const { return community ? 0 : 3; }
    QString photoFolder(const QString &kind) const; // "property", "product"

    // Adds the lists that the owner's assets and consumables refer to.
    void addLists(Sample &sample) const;

    // Sets what assets and consumables have in common: type, owner and place.
    template<class T>
    void describe(Sample &sample, const Words::Type &type, const Words::Item &item, T &thing) const;
};

template<class T>
void Owner::describe(Sample &sample, const Words::Type &type, const Words::Item &item, T &thing) const
{
    // These lists must stay in variables, because `vendor` refers to an element of one of them.
    const auto types = sample.tables.all<DB_Asset_cat_type>(community);
    const auto items = sample.tables.all<DB_Asset_cat_item>(community);
    const auto vendors = sample.tables.all<DB_Asset_Vendor>(community);
    // The searches are used without a check, so the type and item must come from the word lists
    // that addLists() used.
    const DB_Asset_Vendor &vendor = *std::ranges::find(vendors, type.seller, &DB_Asset_Vendor::vendor_name);
    // One person is picked once, so that department and custodian belong together.
    const DB_Asset_Staff keeper = sample.pick(sample.tables.all<DB_Asset_Staff>(community));
    thing._class = type.code;
    thing.vendor_id = vendor.vendor_id;
    thing.vendor_name = vendor.vendor_name;
    // This is the row's id, while `_class` keeps the code.
    thing.type_id = QString::number(std::ranges::find(types, type.code, &DB_Asset_cat_type::type_id)->id);
    thing.type_name = type.name;
    // The search uses only the item's code, so codes must be unique across types.
    thing.item_id = QString::number(std::ranges::find(items, item.code, &DB_Asset_cat_item::item_id)->id);
    thing.item_name = item.name;
    thing.system_id = item.code;
    thing.product_name = item.name;
    thing.specification = sample.pick(item.specs);
    thing.size = item.size;
    thing.unit = item.unit;
    thing.use = item.use;
    thing.department_id = keeper.department_id;
    thing.custodian = keeper.employee_id;
    thing.location_no = QString::number(sample.pick(sample.tables.all<DB_Asset_Location>(community)).id);
    thing.source_type = "採購";
    thing.source = vendor.vendor_name;
    thing.uby = "王美玲";
    thing.company_id = company();
    thing.comid = community;
    thing.comname = name;
}
