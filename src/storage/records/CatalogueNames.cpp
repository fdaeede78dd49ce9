#include "records/CatalogueNames.h"

#include "queries/db_inter.h"
#include "records/DB_Asset_Department.h"
#include "records/DB_Asset_Staff.h"
#include "records/DB_Asset_cat_item.h"
#include "records/DB_Asset_cat_type.h"

static const QString nobody = "[[尚未安排]]";

QString CatalogueNames::type(const QString &type_id)
{
    const auto type = db_inter::Asset_cat_type().value(type_id);
    return type ? type->type_name + '(' + type->type_id + ')' : type_id;
}

QString CatalogueNames::item(const QString &item_id)
{
    const auto item = db_inter::Asset_cat_item().value(item_id);
    return item ? item->item_name + '(' + item->item_id + ')' : item_id;
}

QString CatalogueNames::department(const QString &department_id)
{
    const auto department =
        department_id.isEmpty() ? nullptr : db_inter::Find_Department_ByStrID(department_id);
    return department ? department->department : nobody;
}

QString CatalogueNames::custodian(const QString &employee_id)
{
    const auto custodian = employee_id.isEmpty() ? nullptr : db_inter::Find_Staff_ByStrID(employee_id);
    return custodian ? custodian->staff_name : nobody;
}
