// Counts of facilities, assets and consumables: the part of db_inter for the stocktaking lists.
#include "storage/queries/db_inter.h"

#include "storage/queries/DateTime2.h"
#include "storage/queries/ListRecords.h"
#include "storage/queries/Unsent.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/PhotoName.h"

// The counts of one item, the newest first.
template<class Row>
static db_inter::List<Row> rowsOf(const QString &owner, int key, const QString &newestFirst,
                                  const QList<WhereString> &conditions = {})
{
    // The column name in `owner` becomes part of the SQL text, so it has to be a fixed name from
    // the code, while `key` is bound as a parameter. Selecting all columns also brings the UUID
    // and the key, by which Unsent finds the pending edit of a row.
    return db_inter::FindTable<Row>()->template GetItems<Row>(SqlBuilder()
                                                                  .select("*")
                                                                  .from<Row>("icr")
                                                                  .where("icr." + owner + " = ?", {key})
                                                                  .where(conditions)
                                                                  .orderBy(newestFirst));
}

// There are three outcomes: an empty list if there is no stocktaking at all, nullopt if the latest
// one has ended, and otherwise this facility's counts in it. Callers have to keep nullopt apart
// from an empty list.
std::optional<db_inter::List<DB_Inventory_Check_Record>>
db_inter::Get_Inventory_Check_Record(const DB_Facility &Fs)
{
    const auto campaign = DB_Inventory_Check::Latest();
    if (!campaign)
        return List<DB_Inventory_Check_Record>();
    // For an optional, `{}` means nullopt. An empty list needs its type written out, as above.
    if (campaign->hasEnded())
        return {};
    // A facility without counts has no entry in the hash, and value() then gives an empty list.
    return Get_Inventory_Check_Records(*campaign, {Fs.seq}).value(Fs.seq);
}

QHash<int, db_inter::List<DB_Inventory_Check_Record>>
db_inter::Get_Inventory_Check_Records(const DB_Inventory_Check &campaign, const QList<int> &facilities)
{
    return ListRecords::counts(campaign, facilities, ListRecords::Whole);
}

// Loads the stored counts, merges the pending ones and groups the result by facility. A part other
// than Whole loads four columns: seq and UUID for the merge, equip_seq for the grouping, and
// equip_check. Other fields of stored records aren't filled from the database then.
QHash<int, db_inter::List<DB_Inventory_Check_Record>>
ListRecords::counts(const DB_Inventory_Check &campaign, const QList<int> &facilities, Part part)
{
    // A statement runs for each 100 keys, so 250 facilities take three, and the order holds only
    // within each result. That is enough if the keys are distinct, because all rows of one
    // facility then come from the same statement. The seq decides between counts with equal
    // c_date.
    const auto stored = db_inter::GetItemsIn<DB_Inventory_Check_Record>(
        SqlBuilder()
            .select(part == Whole ? "*" : "seq, UUID, equip_seq, equip_check")
            .from<DB_Inventory_Check_Record>("icr")
            .where("icr.stock_code = ?", {campaign.stock_code})
            .orderBy("icr.c_date desc")
            .orderBy("icr.seq desc"),
        "icr.equip_seq", facilities);
    // Pending records don't pass through the SQL, so the campaign is tested again here. The
    // facility isn't, so the hash can also have entries for facilities outside the list.
    const auto joined = Unsent<DB_Inventory_Check_Record>().joinedNewestFirst(
        stored,
        [&](const DB_Inventory_Check_Record &count) { return count.stock_code == campaign.stock_code; });
    QHash<int, db_inter::List<DB_Inventory_Check_Record>> byFacility;
    // Appending keeps the order of `joined`: counts of facilities 4, 5, 4 become two lists, and
    // the first count of facility 4 stays ahead of its second.
    for (const auto &record : joined)
        byFacility[record->equip_seq].append(record);
    return byFacility;
}

// These counts belong to a year and month, not to a stocktaking that can end, so there is no
// nullopt here, just an empty list if nothing was counted.
db_inter::List<DB_Asset_Inventory_Record> db_inter::Get_Inventory_Check_Record(const DB_Asset &Fs,
                                                                               const DateTime2 &yyyyMM)
{
    return ListRecords::counts(yyyyMM, {Fs.id}, ListRecords::Whole).value(Fs.id);
}

QHash<int, db_inter::List<DB_Asset_Inventory_Record>> ListRecords::counts(const DateTime2 &yyyyMM,
                                                                          const QList<int> &assets, Part part)
{
    // The same month goes into the statement and into the test of pending records, so that both
    // select the same period.
    const int month = yyyyMM.dateTime().month();
    const auto stored = db_inter::GetItemsIn<DB_Asset_Inventory_Record>(
        SqlBuilder()
            .select(part == Whole ? "*" : "id, UUID, prop_id, inv_status")
            .from<DB_Asset_Inventory_Record>("icr")
            .where("icr.year = ?", {yyyyMM.Year})
            .where("icr.month = ?", {month})
            .orderBy("icr.id desc"),
        "icr.prop_id", assets);
    const auto joined = Unsent<DB_Asset_Inventory_Record>().joinedNewestFirst(
        stored, [&](const DB_Asset_Inventory_Record &count) {
            // Both parts are needed: for year 2024 and month 3, a pending count with year 2023 and
            // month 3 must not appear.
            return count.year == yyyyMM.Year && count.month == month;
        });
    QHash<int, db_inter::List<DB_Asset_Inventory_Record>> byAsset;
    for (const auto &record : joined)
        byAsset[record->prop_id].append(record);
    return byAsset;
}

// Has the same three outcomes as the method for facilities, but the latest batch decides, and its
// check_no links the counts to it.
std::optional<db_inter::List<DB_Consumable_Inventory_Record>>
db_inter::Get_Inventory_Check_Record(const DB_Consumable &Fs)
{
    const auto batch = DB_Consumable_Inventory_Batch::Latest();
    if (!batch)
        return List<DB_Consumable_Inventory_Record>();
    if (batch->hasEnded())
        return {};
    // The stored rows are sorted by udate, and by id where that is equal. Pending counts without a
    // row come before them, whatever their udate is.
    return Unsent<DB_Consumable_Inventory_Record>().joinedNewestFirst(
        rowsOf<DB_Consumable_Inventory_Record>("prod_id", Fs.id, "icr.udate desc, icr.id desc",
                                               {WhereString("icr.check_no = ?", {batch->check_no})}),
        [&](const DB_Consumable_Inventory_Record &count) {
            return count.prod_id == Fs.id && count.check_no == batch->check_no;
        });
}

db_inter::List<DB_Inventory_Check_Record> db_inter::Get_Alltime_Inventory_Check_Records(const DB_Facility &Fs)
{
    const auto stored = rowsOf<DB_Inventory_Check_Record>(
        "equip_seq", Fs.seq, "icr.sync_time desc, icr.seq desc", {WhereString("icr.equip_check > '0'")});
    // The test compares text, as the SQL condition does: "1" passes and "0" doesn't. If a pending
    // edit sets a counted row back to "0", the edit fails the test and the row disappears from the
    // list too.
    return Unsent<DB_Inventory_Check_Record>().joinedNewestFirst(
        stored, [&](const DB_Inventory_Check_Record &count) {
            return count.equip_seq == Fs.seq && count.equip_check > "0";
        });
}

// Without a condition on year or month, this returns the counts of all periods, whatever their
// inv_status.
db_inter::List<DB_Asset_Inventory_Record> db_inter::Get_Alltime_Inventory_Check_Records(const DB_Asset &Fs)
{
    return Unsent<DB_Asset_Inventory_Record>().joinedNewestFirst(
        rowsOf<DB_Asset_Inventory_Record>("prop_id", Fs.id, "icr.id desc"),
        [&](const DB_Asset_Inventory_Record &count) { return count.prop_id == Fs.id; });
}

db_inter::List<DB_Consumable_Inventory_Record>
db_inter::Get_Alltime_Inventory_Check_Records(const DB_Consumable &Fs)
{
    return Unsent<DB_Consumable_Inventory_Record>().joinedNewestFirst(
        rowsOf<DB_Consumable_Inventory_Record>("prod_id", Fs.id, "icr.id desc"),
        [&](const DB_Consumable_Inventory_Record &count) { return count.prod_id == Fs.id; });
}

// Pending changes have to match only the consumable, so log entries of every kind are included.
db_inter::List<DB_Consumable_Inventory_Log> db_inter::Get_Alltime_Inventory_Log(const DB_Consumable &Fs)
{
    return Unsent<DB_Consumable_Inventory_Log>().joinedNewestFirst(
        rowsOf<DB_Consumable_Inventory_Log>("prod_id", Fs.id, "icr.log_id desc"),
        [&Fs](const DB_Consumable_Inventory_Log &change) { return change.prod_id == Fs.id; });
}

// Without a slash, lastIndexOf() returns -1 and the whole text is kept. In "a/b/c.jpg" the last
// slash is at 3, so the name starts at 4: "c.jpg".
static QString fileOf(const QString &path) { return path.mid(path.lastIndexOf('/') + 1); }

// Photos are uploaded after the stocktaking record that they belong to. At first, only its column `piclink`
// lists them. After the server has accepted the record, they are pending records in the outbox, and finally
// rows of their own table.
QList<std::shared_ptr<DB_Inventory_Check_Pic>> DB_Inventory_Check_Record::GetPics() const
{
    // A photo belongs to this record if all four columns match. The test of pending photos below
    // repeats them and has to change together with them.
    SqlBuilder sql;
    sql.select("*").from<DB_Inventory_Check_Pic>("p").where("p.stock_code = ?", {stock_code});
    sql.where("p.comid = ?", {comid}).where("p.equip_seq = ?", {equip_seq});
    sql.where("p.check_seq = ?", {seq}).orderBy("p.id");
    // Uses joined() and not joinedNewestFirst(), because the rows are in ascending order and
    // pending photos belong after them.
    auto photos = Unsent<DB_Inventory_Check_Pic>().joined(
        I()->GetItems<DB_Inventory_Check_Pic>(sql), [this](const DB_Inventory_Check_Pic &photo) {
            return photo.stock_code == stock_code && photo.comid == comid && photo.equip_seq == equip_seq &&
                   photo.check_seq == seq;
        });
    // Names are compared without their directories, so a photo is recognised even if its path in
    // `piclink` differs from the one in its row.
    QSet<QString> known;
    for (const auto &photo : photos)
        known.insert(fileOf(photo->file_name));
    for (const auto &photo :
         PhotoName::named(JsonColumn::list<DB_Maintenance_Record::MainteanceImg>(piclink))) {
        // `piclink` also lists photos that any device has already uploaded.
        if (known.contains(fileOf(photo.name)) || !PhotoFiles::canSend(photo.name))
            continue;
        // This object exists just for the caller's list and isn't saved here. Only its file name
        // and remark are set, so it can't be matched by stock_code or check_seq.
        const auto waiting = std::make_shared<DB_Inventory_Check_Pic>();
        waiting->file_name = photo.name;
        waiting->remarks = photo.remark;
        photos.append(waiting);
    }
    return photos;
}
