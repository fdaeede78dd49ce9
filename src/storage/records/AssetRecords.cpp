#include "records/DB_Asset_Department.h"
#include "records/DB_Asset_Location.h"
#include "records/DB_Asset_Pic_NewPost.h"
#include "records/DB_Asset_Rental.h"
#include "records/DB_Asset_Staff.h"
#include "records/DB_Asset_Vendor.h"
#include "records/DB_Asset_cat_item.h"
#include "records/DB_Asset_cat_type.h"

#include "data/Reflect.h"

REFLECT(DB_Asset_Department)
REFLECT(DB_Asset_Location)
REFLECT(DB_Asset_Pic_NewPost)
REFLECT(DB_Asset_Rental)
REFLECT(DB_Asset_Staff)
REFLECT(DB_Asset_Vendor)
REFLECT(DB_Asset_cat_item)
REFLECT(DB_Asset_cat_type)
