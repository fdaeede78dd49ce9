#pragma once

#include "platform/data/OrderedMap.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/Database.h"
#include "storage/sqlite/TableMapping.h"

class DateTime2;
class inter_DB_Facility;
struct DB_Agent;
struct DB_Asset;
struct DB_Asset_Department;
struct DB_Asset_Inventory_Record;
struct DB_Asset_Location;
struct DB_Asset_Staff;
struct DB_Asset_Vendor;
struct DB_Asset_cat_item;
struct DB_Asset_cat_type;
struct DB_Consumable;
struct DB_Consumable_Inventory_Log;
struct DB_Consumable_Inventory_Record;
struct DB_Eq_Category;
struct DB_Facility;
struct DB_Inhabitant;
struct DB_Inventory_Check;
struct DB_Inventory_Check_Record;
struct DB_Maintenance_Record;
struct DB_Maintenance_Schedule;
struct DB_Patrol_Check_Equip_Link;
struct DB_Patrol_Check_Log;
struct DB_Service_Speed;
struct Facility_Pair_Maintenance;
struct Facility_Pair_Patrol;

// The interface through which pages use both databases. Unsent new records, which have no row yet, are only
// included where a comment says so. Database errors are thrown to the caller.
class db_inter {
public:
    template<class Record> using List = QList<std::shared_ptr<Record>>;
    template<class Record> using Table = TextMap<std::shared_ptr<Record>>; // by the text of the key

    // The database with the table of this record class, or null.
    template<class Record> static std::shared_ptr<Database> FindTable()
    {
        if constexpr (std::derived_from<Record, DB_TableBase_rsc>)
            return DB_TableBase_rsc::I();
        else if constexpr (std::derived_from<Record, DB_TableBase_ast>)
            return DB_TableBase_ast::I();
        else
            return nullptr;
    }

    // The fields of a record class that have this marker.
    template<class Marker> static std::vector<const FieldInfo *> FindAttributedField(const RecordType &type)
    {
        std::vector<const FieldInfo *> found;
        for (const FieldInfo &field : type.fields) {
            if (field.marker<Marker>())
                found.push_back(&field);
        }
        return found;
    }

    // Saves a record. Pages must not write in any other way. New records get a UUID. See Database::PutItem
    // and Transaction.
    template<class Record> static void Save(Record &IN, const QStringList &touched = {})
    {
        static_assert(std::derived_from<Record, DB_TableBase_rsc> ||
                          std::derived_from<Record, DB_TableBase_ast>,
                      "No database has a table for this class");
        FindTable<Record>()->PutItem(IN, touched);
    }

    // Saves the changes of a form, and a step of a process: see Database::PutEdit and PutStep.
    template<class Record> static void SaveEdit(const Record &shown, const Record &IN, const Record &now)
    {
        FindTable<Record>()->PutEdit(shown, IN, now);
    }
    template<class Record> static void SaveStep(Record &IN, const std::function<void()> &others = {})
    {
        FindTable<Record>()->PutStep(IN, others);
    }
    // The record as it is now: see Database::Current. If there is nothing newer, the record itself.
    template<class Record> static std::shared_ptr<Record> AsItIs(const std::shared_ptr<Record> &record)
    {
        const auto now = FindTable<Record>()->Current(*record);
        return now ? std::static_pointer_cast<Record>(now) : record;
    }

    // Synchronises the table of this record's class while the loading panel shows its progress. `Callback` is
    // also called after errors.
    template<class Record> static void Sync(const Record &, std::function<void()> Callback)
    {
        Sync(FindTable<Record>(), recordType<Record>(), std::move(Callback));
    }
    // Uploads new repair reports and replies, and downloads the table of reports.
    static Task DoSyncNewPost();
    template<class Record> static Task DoSyncNewPost(const Record &) { return DoSyncNewPost(); }

    // Splits keys into lists of at most 100 for one statement. The texts also match numeric columns.
    template<class Value> static QList<QStringList> SqlIn_Arr(const QList<Value> &values)
    {
        QList<QStringList> chunks;
        for (qsizetype i = 0; i < values.size(); i += 100)
            chunks.append(SqlIn(values.mid(i, 100)));
        return chunks;
    }
    template<class Value> static QStringList SqlIn(const QList<Value> &values)
    {
        QStringList texts;
        for (const Value &value : values)
            texts.append(SqlValue(value).toString());
        return texts;
    }
    template<class Value> static QString SqlInQmark(const QList<Value> &values) // "(?,?,?)"
    {
        return u'(' + Repeat("?,", int(values.size()) - 1) + "?)";
    }
    static QString Repeat(const QString &stringToRepeat, int repeat);

    // Adds a condition to `sql` that the column has one of the keys. Runs a statement for each 100 keys and
    // appends their results.
    template<class Record, class Value>
    static List<Record> GetItemsIn(const SqlBuilder &sql, const QString &column, const QList<Value> &keys)
    {
        List<Record> records;
        for (const QStringList &chunk : SqlIn_Arr(keys)) {
            SqlBuilder part = sql;
            part.where(column + " IN " + SqlInQmark(chunk), QList<SqlValue>(chunk.begin(), chunk.end()));
            records.append(FindTable<Record>()->template GetItems<Record>(part));
        }
        return records;
    }

    // The keys in a field of the records, and the records of a table with these keys.
    template<class Record, class Key>
    static QList<Key> KeysOf(const List<Record> &records, Key Record::*field)
    {
        QList<Key> keys;
        for (const auto &record : records)
            keys.append((*record).*field);
        return keys;
    }
    template<class Record, class Key>
    static QHash<Key, std::shared_ptr<Record>> GetItemsByKey(Key Record::*field, const QList<Key> &keys)
    {
        const QList<Key> distinct = QSet<Key>(keys.begin(), keys.end()).values();
        QHash<Key, std::shared_ptr<Record>> records;
        for (const auto &record :
             GetItemsIn<Record>(SqlBuilder().select("*").from<Record>("t"),
                                "t." + TableMapping::of(recordType<Record>()).PK->name, distinct))
            records.insert((*record).*field, record);
        return records;
    }

    // Conditions.
    static WhereString SQL_Like_Or_2(const QString &fn1, const QString &fn2, const QStringList &IN);
    static WhereString SQL_WhereString_OR(const QList<WhereString> &IN);
    static WhereString SQL_OnDay(const QString &column, const DateTime &day); // at any time of that day
    static WhereString SQL_Due(const DateTime2 &yyyyMM); // schedules "ms" that are due in the period

    // Small tables: see SmallTables.
    static Table<DB_Eq_Category> Eq_Categorys();
    static Table<DB_Asset_cat_type> Asset_cat_type();
    static Table<DB_Asset_cat_item> Asset_cat_item();
    static Table<DB_Asset_Location> Asset_Location();
    static void CleanCategoryCache();
    static void CleanEq_Categorys();

    // Names by key. For unknown keys, the key itself.
    static QString Find_Eq_Category_Name(const QString &seq);
    static QString Find_Asset_cat_type(const QString &seq);
    static QString Find_Asset_cat_item(const QString &seq);
    static QString Find_Location_Name_ByID(const QString &location_no); // "[[尚未規劃]]" if there is none

    // Equipment categories: a class is of level 1, its systems are all others.
    static List<DB_Eq_Category> ClassGroup();
    static List<DB_Eq_Category> SystemGroup();
    static List<DB_Eq_Category> GetSysname(int Seq); // the systems of a class, all for 0
    static IntMap<QList<int>> Find_ClassSysnameGroup();

    // The distinct values of a column of the facilities, ascending and without empty ones.
    static QStringList Find_AreaList();
    static QStringList Find_BuildingList();
    static QStringList Find_StairList();
    static QStringList Find_FloorList();
    static QStringList Find_PositionList();
    static QStringList Find_Companies(); // the maintenance companies

    // Records by key. Single records are null if they don't exist.
    static List<DB_Facility> Find_Facilities_ByID(int ID);
    static List<DB_Facility> Find_Facilities_ByID_Active(int ID); // in service for this replacement group
    static List<DB_Facility> Find_Facilities_ByGuid(const QString &ID);
    static List<DB_Facility> Find_Facilities_ByGuidPOC(const QString &ID); // by poc_id if no guid matches
    static std::shared_ptr<DB_Asset> Find_Asset_ByID(int ID);
    static std::shared_ptr<DB_Consumable> Find_Consumable_ByID(int ID);
    static std::shared_ptr<DB_Asset_Location> Find_Location_ByID(const QString &ID);
    static std::shared_ptr<DB_Asset_Staff> Find_Staff_ByStrID(const QString &ID);
    static std::shared_ptr<DB_Asset_Department> Find_Department_ByStrID(const QString &ID);
    static std::shared_ptr<DB_Agent> Get_AgentByID(const QString &ID);

    // Lists.
    static List<DB_Inhabitant> Get_Inhabitant();
    static List<DB_Asset_Vendor> Get_Vendors();
    static List<DB_Asset_Staff> Get_Staffs();
    static List<DB_Asset_Department> Get_Departments();
    static List<DB_Service_Speed> Get_DB_Service_Speed(); // of the current building's company
    // A page, counted from 1, and the number of records on all pages.
    static List<DB_Consumable> Get_Consumables(const QList<WhereString> &WHEREs, int page, int perpage,
                                               int &totalcount);

    // Maintenance, the oldest record first. Includes unsent records, but not deleted ones.
    // Elements 1 to 12: true if it is due in this month.
    static QList<bool> Get_Maintenance_Month(const DB_Maintenance_Schedule &ms);
    static int Select_Maintenance_Month(const DB_Maintenance_Schedule &ms, const DateTime2 &dt);
    static int Get_Maintenance_Span(const DB_Maintenance_Schedule &ms); // months, 0 if unknown
    static List<Facility_Pair_Maintenance>
    Get_Facility_Pair_Maintenance(const std::shared_ptr<DB_Facility> &Fs, const DateTime2 &yyyyMM);
    static List<DB_Maintenance_Record> Get_Maintenance_Record(const DB_Facility &Fs,
                                                              const DB_Maintenance_Schedule &Schedule);
    static QStringList Get_Maintenance_CompanyNames(const List<inter_DB_Facility> &Facilities); // distinct
    // The maintenance records of several facilities, by DB_Facility::seq and DB_Maintenance_Schedule::seq.
    using MaintenanceRecords = QHash<std::pair<int, int>, List<DB_Maintenance_Record>>;
    static MaintenanceRecords Get_Maintenance_Records(const QList<int> &facilities);

    // Patrol results of one day or of all time, the oldest first. Includes unsent results.
    static List<Facility_Pair_Patrol> Get_Facility_Pair_Patrol(const std::shared_ptr<DB_Facility> &Fs,
                                                               const DateTime &yyyyMMdd);
    static List<DB_Patrol_Check_Log> Get_Patrol_Record(const DB_Patrol_Check_Equip_Link &Link,
                                                       const std::optional<DateTime> &yyyyMMdd);
    // The patrol results of several facilities, by DB_Patrol_Check_Equip_Link::id.
    using PatrolRecords = QHash<QString, List<DB_Patrol_Check_Log>>;
    static PatrolRecords Get_Patrol_Records(const QStringList &links,
                                            const std::optional<DateTime> &yyyyMMdd);
    // The newest result first, without unsent new ones.
    static List<DB_Patrol_Check_Log> Get_Alltime_Patrol_Check_Logs(const DB_Facility &Fs);

    // Stocktaking, the newest count first. Includes unsent counts. Nullopt if the latest stocktaking has
    // ended.
    static std::optional<List<DB_Inventory_Check_Record>> Get_Inventory_Check_Record(const DB_Facility &Fs);
    static std::optional<List<DB_Consumable_Inventory_Record>>
    Get_Inventory_Check_Record(const DB_Consumable &Fs);
    static List<DB_Asset_Inventory_Record> Get_Inventory_Check_Record(const DB_Asset &Fs,
                                                                      const DateTime2 &yyyyMM);
    static List<DB_Inventory_Check_Record> Get_Alltime_Inventory_Check_Records(const DB_Facility &Fs);
    static List<DB_Asset_Inventory_Record> Get_Alltime_Inventory_Check_Records(const DB_Asset &Fs);
    static List<DB_Consumable_Inventory_Record> Get_Alltime_Inventory_Check_Records(const DB_Consumable &Fs);
    static List<DB_Consumable_Inventory_Log> Get_Alltime_Inventory_Log(const DB_Consumable &Fs);
    // The counts of several facilities in one stocktaking, by DB_Facility::seq.
    static QHash<int, List<DB_Inventory_Check_Record>>
    Get_Inventory_Check_Records(const DB_Inventory_Check &campaign, const QList<int> &facilities);

private:
    static void Sync(std::shared_ptr<Database> database, const RecordType &type,
                     std::function<void()> Callback);
};
