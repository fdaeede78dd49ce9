/*
 * Applies REFLECT once to each of these asset record classes, so a class that is added here needs
 * both its header above and its own line below.
 */
#include "storage/records/DB_Asset_Department.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Asset_Rental.h"
#include "storage/records/DB_Asset_Staff.h"
#include "storage/records/DB_Asset_Vendor.h"
#include "storage/records/DB_Asset_cat_item.h"
#include "storage/records/DB_Asset_cat_type.h"

#include "platform/data/Reflect.h"

REFLECT(DB_Asset_Department)
REFLECT(DB_Asset_Location)
REFLECT(DB_Asset_Pic_NewPost)
REFLECT(DB_Asset_Rental)
REFLECT(DB_Asset_Staff)
REFLECT(DB_Asset_Vendor)
REFLECT(DB_Asset_cat_item)
REFLECT(DB_Asset_cat_type)
