/*
 * Finds the name of a thing by its table and key, first in its current row and then among the
 * names kept for removed rows. Each supported table has a function that reads the name, and some
 * of these come back here through Subject() for the thing behind the row. keep() must run while
 * the row still exists, since it reads the name the same way. Kept names live in the Database
 * object and are shared by all callers that use it.
 */
#include "storage/records/ThingNames.h"

#include "storage/database/Database.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Works.h"

// Reading whole facilities would make 確認 slow, because each saved record needs one.
static QString nameOfFacility(Database &database, const SqlValue &seq)
{
    // In SQL, null joined with text is null, so a facility without a name would lose its number
    // too. Seq 17 gives "消防泵浦 17", or " 17" without a name.
    return database.connection().ExecuteScalar<QString>(
        {R"(select ifnull("name", '') || ' ' || "seq" from "DB_Facility" where "seq" = ?)", {seq}});
}

template<class Record> static QString nameInRow(Database &database, const SqlValue &key)
{
    const auto row = database.Find<Record>("id", key);
    return row ? row->Subject(database) : QString();
}

using ThingName = QString (*)(Database &database, const SqlValue &key);

static QString nameOf(Database &database, const RecordType &type, const SqlValue &key)
{
    // Types are compared by address. A type that isn't listed here has no name, and keep() stores
    // nothing for it.
    static const std::map<const RecordType *, ThingName> names{
        {&recordType<DB_Facility>(), nameOfFacility},
        {&recordType<DB_Patrol_Check_Equip_Link>(), nameInRow<DB_Patrol_Check_Equip_Link>},
        {&recordType<DB_Rsc_Post>(), nameInRow<DB_Rsc_Post>},
        {&recordType<DB_Rsc_Works>(), nameInRow<DB_Rsc_Works>},
        {&recordType<DB_Asset>(), nameInRow<DB_Asset>},
        {&recordType<DB_Consumable>(), nameInRow<DB_Consumable>}};
    const auto name = names.find(&type);
    return name == names.end() ? QString() : name->second(database, key);
}

static QString keptKey(const RecordType &type, const SqlValue &key)
{
    // Rows of different tables can have the same key, so the table's class is part of it.
    return type.name + ' ' + key.toString();
}

QString ThingNames::of(Database &database, const RecordType &type, const SqlValue &key)
{
    // The row comes first, so that a renamed thing appears under its current name.
    const QString name = nameOf(database, type, key);
    return name.isEmpty() ? database.RemovedNames.value(keptKey(type, key)) : name;
}

void ThingNames::keep(Database &database, const RecordType &type, const SqlValue &key)
{
    // An empty name is skipped, or it would replace one that was kept earlier.
    if (const QString name = nameOf(database, type, key); !name.isEmpty())
        database.RemovedNames.insert(keptKey(type, key), name);
}
