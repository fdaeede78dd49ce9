/*
 * Expands REFLECT for a group of record types that are mostly plain rows, such as mail contacts,
 * planned days and notifications. Types with a source file for their own methods, such as
 * DB_Rsc_Staff, do this there instead. The includes supply the definitions that the lines below
 * refer to.
 */
#include "storage/records/DB_Comm_Vendor_Category.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Facility_Pic_NewPost.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Inhabitant.h"
#include "storage/records/DB_Maintenance_Month.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check_Answer_Log.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_File.h"
#include "storage/records/DB_Patrol_Check_Form.h"
#include "storage/records/DB_Renter.h"
#include "storage/records/DB_Rsc_Expense.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_User_Mail.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/DB_Service_Speed.h"
#include "storage/records/LO_Notification.h"

#include "platform/data/Reflect.h"

// A type added here needs its header above. This line alone doesn't give it a table: that takes an
// entry in a Schemes() list, which also sets the order of synchronisation. The order of the lines
// here has no such role.
REFLECT(DB_Comm_Vendor_Category)
REFLECT(DB_Eq_Category)
REFLECT(DB_Eq_Component)
REFLECT(DB_Facility_Maintenance_Link)
REFLECT(DB_Facility_Pic)
REFLECT(DB_Facility_Pic_NewPost)
REFLECT(DB_Facility_Scrap)
REFLECT(DB_Inhabitant)
REFLECT(DB_Maintenance_Month)
REFLECT(DB_Maintenance_Schedule)
REFLECT(DB_Patrol_Check_Answer_Log)
REFLECT(DB_Patrol_Check_Equip_Link)
REFLECT(DB_Patrol_Check_File)
REFLECT(DB_Patrol_Check_Form)
REFLECT(DB_Renter)
REFLECT(DB_Rsc_Expense)
REFLECT(DB_Rsc_User_Contact)
REFLECT(DB_Rsc_User_Mail)
REFLECT(DB_Rsc_Works_Date)
REFLECT(DB_Service_Speed)
REFLECT(LO_Notification)
