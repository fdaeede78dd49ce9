/*
 * Prepares the columns of a consumable for display. Keys go through CatalogueNames, as for assets,
 * so both kinds of record show the same names and placeholders.
 */
#include "storage/records/DB_Consumable.h"

#include "platform/data/Reflect.h"
#include "storage/records/CatalogueNames.h"
#include "storage/schema/CodeText.h"

REFLECT(DB_Consumable)

QString DB_Consumable::PP_class() const { return "[[耗材]][[(]]" + _class + ')'; }
QString DB_Consumable::PP_type_id() const { return CatalogueNames::type(type_id); }
QString DB_Consumable::PP_item_id() const { return CatalogueNames::item(item_id); }
QString DB_Consumable::PP_location_no() const { return CatalogueNames::location(location_no); }
QString DB_Consumable::PP_department_id() const { return CatalogueNames::department(department_id); }
QString DB_Consumable::PP_custodian() const { return CatalogueNames::custodian(custodian); }
std::optional<QString> DB_Consumable::PP_inventory_status() const
{
    // This status is resolved by codeText, but product_status by codeKey; keep the two apart when
    // adding a column.
    return codeText<enum_inventory_status>(inventory_status);
}
std::optional<QString> DB_Consumable::PP_product_status() const
{
    return codeKey<enum_product_status>(product_status);
}
