/*
 * Turns both ids into catalogue names; an unknown id stays as it is.
 */
#include "storage/queries/DB_Asset_Group.h"

#include "storage/queries/db_inter.h"

QStringList DB_Asset_Group::Get_Class_Sysname() const
{
    return {db_inter::Find_Asset_cat_type(_type_id), db_inter::Find_Asset_cat_item(item_id)};
}
