// The table lists of both databases. Tables are synchronised in this order, after those with the marker
// TablePresync.
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"

#include "storage/records/DB_Agent.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Department.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Asset_Rental.h"
#include "storage/records/DB_Asset_Staff.h"
#include "storage/records/DB_Asset_Vendor.h"
#include "storage/records/DB_Asset_cat_item.h"
#include "storage/records/DB_Asset_cat_type.h"
#include "storage/records/DB_Comm_Vendor_Category.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Inhabitant.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Answer_Log.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_File.h"
#include "storage/records/DB_Patrol_Check_Form.h"
#include "storage/records/DB_Patrol_Check_Form_Content.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Expense.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Staff.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_User_Mail.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/DB_Service_Speed.h"
#include "storage/records/LO_Notification.h"
#include "storage/records/LO_Param.h"

// Turns record types into pointers to their descriptors. The result follows the order of the
// template arguments: list<LO_Notification, LO_Param>() gives two pointers, with that of
// LO_Notification first. The types can't be deduced, so the caller has to name them.
template<class... Records> static std::vector<const RecordType *> list()
{
    // The address is taken of what recordType() returns, so the vector refers to the descriptors
    // and owns none of them.
    return {&recordType<Records>()...};
}

// The tables of the rsc database. Position matters here: DB_Rsc_Post comes before DB_Rsc_Works,
// whose rows refer to a report, and DB_Rsc_Works before DB_Rsc_Works_Date and DB_Rsc_Works_Report,
// whose rows refer to the works. Keep a new table behind those that it refers to.
const std::vector<const RecordType *> &DB_TableBase_rsc::Schemes()
{
    // Built at the first call and then kept until the program ends. C++ guarantees that this
    // happens once, even if several threads call at the same time. LO_Notification and LO_Param
    // are listed as well, although their marker LocalTable sets them apart from the synchronised
    // tables.
    static const auto schemes =
        list<DB_Agent, DB_Comm_Vendor_Category, DB_Eq_Category, DB_Eq_Component, DB_Facility,
             DB_Facility_Maintenance_Link, DB_Facility_Pic, DB_Facility_Pic_NewPost, DB_Facility_Scrap,
             DB_Inhabitant, DB_Inventory_Check, DB_Inventory_Check_Pic, DB_Inventory_Check_Record,
             DB_Maintenance_Month, DB_Maintenance_Record, DB_Maintenance_Schedule, DB_Patrol_Check,
             DB_Patrol_Check_Answer_Log, DB_Patrol_Check_Equip_Link, DB_Patrol_Check_File,
             DB_Patrol_Check_Form, DB_Patrol_Check_Form_Content, DB_Patrol_Check_Log, DB_Rsc_Equip,
             DB_Rsc_Expense, DB_Rsc_Post, DB_Rsc_Post_NewPost, DB_Rsc_Staff, DB_Rsc_User_Contact,
             DB_Rsc_User_Mail, DB_Rsc_Validate, DB_Rsc_Vendor_Mapping, DB_Rsc_Works, DB_Rsc_Works_Date,
             DB_Rsc_Works_Report, DB_Service_Speed, LO_Notification, LO_Param>();
    // The caller gets a reference to the one shared list, not a copy, and may keep it.
    return schemes;
}

// The counterpart for the ast database, with assets and consumables. A record type belongs in the
// list of the base that it derives from.
const std::vector<const RecordType *> &DB_TableBase_ast::Schemes()
{
    // Don't sort these names: DB_Asset_Staff stands ahead of DB_Asset_Department, and moving an
    // entry changes the order of synchronisation.
    static const auto schemes =
        list<DB_Asset, DB_Asset_Staff, DB_Asset_Department, DB_Asset_Inventory_Record, DB_Asset_Location,
             DB_Asset_Pic_NewPost, DB_Asset_Rental, DB_Asset_Vendor, DB_Asset_cat_item, DB_Asset_cat_type,
             DB_Consumable, DB_Consumable_Inventory_Batch, DB_Consumable_Inventory_Log,
             DB_Consumable_Inventory_Record>();
    return schemes;
}
