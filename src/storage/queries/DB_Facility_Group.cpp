/*
 * Class and system share one category lookup; an unknown one stays as it is.
 */
#include "storage/queries/DB_Facility_Group.h"

#include "storage/queries/db_inter.h"

QStringList DB_Facility_Group::Get_Class_Sysname() const
{
    return {db_inter::Find_Eq_Category_Name(_class), db_inter::Find_Eq_Category_Name(sysname)};
}
