/*
 * Turns the keys stored in an asset or a consumable into the texts that lists show. Types, items
 * and locations come from the rows held by SmallTables, departments and custodians from find(). A
 * key without a row is no error: the caller gets the key itself or a placeholder.
 */
#include "storage/records/CatalogueNames.h"

#include "core/texts/Translator.h"
#include "storage/records/DB_Asset_Department.h"
#include "storage/records/DB_Asset_Staff.h"
#include "storage/records/SmallTables.h"

static const QString nobody = "[[尚未安排]]";

static QString withId(const QString &name, const QString &id)
{
    return name + Translator::Translate("[[(]]") + id + ')';
}

QString CatalogueNames::type(const QString &type_id)
{
    // An asset's key is the id of the catalogue row, while the text shows the row's own type_id,
    // which is a code.
    const auto type = SmallTables::assetTypes.rows().value(type_id);
    return type ? withId(type->type_name, type->type_id) : type_id;
}

QString CatalogueNames::item(const QString &item_id)
{
    const auto item = SmallTables::assetItems.rows().value(item_id);
    return item ? withId(item->item_name, item->item_id) : item_id;
}

// The row with this key; null if the key is empty or unknown.
template<class Record> static std::shared_ptr<Record> find(const QString &column, const QString &key)
{
    // An empty key never reaches Find, so it can't match a row whose column is empty.
    return key.isEmpty() ? nullptr : Record::I()->template Find<Record>(column, key);
}

QString CatalogueNames::location(const QString &location_no)
{
    const auto location = SmallTables::assetLocations.rows().value(location_no);
    return location ? location->storage_name : "[[尚未規劃]]";
}

QString CatalogueNames::department(const QString &department_id)
{
    const auto department = find<DB_Asset_Department>("department_id", department_id);
    return department ? department->department : nobody;
}

QString CatalogueNames::custodian(const QString &employee_id)
{
    const auto custodian = find<DB_Asset_Staff>("employee_id", employee_id);
    return custodian ? custodian->staff_name : nobody;
}
