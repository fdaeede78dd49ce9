/*
 * Serves pages with consumables joined to their stocktaking counts, stock changes and photo. A
 * view wraps one DB_Consumable row and reads its lists on demand. GetByStocktaking() instead
 * queries for a whole page and hands each view its counts through the second constructor, so that
 * Inventory_Checks() needn't query again. The conditions for open and done counts are shared by
 * that page query and IsCounted(). Photo changes go through StockPhotos, together with the address
 * of the photo that the user saw.
 */
#include "storage/views/inter_DB_Consumable.h"

#include "storage/queries/Unsent.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/views/Once.h"
#include "storage/views/StockPhotos.h"

static const QString products = "product";

std::shared_ptr<inter_DB_Consumable> inter_DB_Consumable::GetById(int ID)
{
    const auto consumable = db_inter::Find_Consumable_ByID(ID);
    return consumable ? std::make_shared<inter_DB_Consumable>(consumable) : nullptr;
}

std::shared_ptr<DB_Consumable_Inventory_Batch> inter_DB_Consumable::GetLastStocktakingBatch()
{
    return DB_Consumable_Inventory_Batch::Latest();
}

// The column contains the state as a number if the server wrote it, and as a name if the app did.
static const QString isOpen = "icr.inv_status in ('未盤點', '2')",
                     isDone = "icr.inv_status not in ('未盤點', '2')";

bool inter_DB_Consumable::IsCounted(const DB_Consumable_Inventory_Batch &batch)
{
    // The parenthesis stays open so that the second use can add conditions before closing it.
    const QString count = "exists (select 1 from DB_Consumable_Inventory_Record icr where icr.check_no = ?";
    // The result is 1 only if the batch has a count and no open count of a consumable in
    // DB_Consumable. A batch without counts gives 0, and an open count whose prod_id has no row
    // there doesn't keep the batch open. `check_no` is bound twice because the text has two
    // placeholders.
    return DB_TableBase_ast::I()->GetItemsExecuteScalar(
               {"select " + count + ") and not " + count + " and " + isOpen +
                    " and icr.prod_id in (select id from DB_Consumable))",
                {batch.check_no, batch.check_no}}) > 0;
}

db_inter::List<inter_DB_Consumable> inter_DB_Consumable::GetByStocktaking(const QList<WhereString> &WHEREs,
                                                                          int page, int perpage,
                                                                          int &totalcount, bool Uncompleted)
{
    // Set before the early return, so that without a batch the caller gets 0 and not its old
    // value.
    totalcount = 0;
    const auto batch = GetLastStocktakingBatch();
    if (!batch)
        return {};
    // Builds a fresh statement on each call, so that the total, the page and the records share the
    // same conditions.
    const auto counts = [&](const QString &columns) {
        SqlBuilder sql;
        sql.select(columns).from<DB_Consumable_Inventory_Record>("icr");
        return sql.where("icr.check_no = ?", {batch->check_no})
            .where(WHEREs)
            .where(Uncompleted ? isOpen : isDone);
    };
    const auto database = DB_TableBase_ast::I();
    // Counts consumables, not records: three matching counts of one consumable add 1, just as they
    // take one place on a page.
    totalcount = database->GetItemsExecuteScalar(counts("count(distinct icr.prod_id)"));
    QList<int> consumables;
    // Grouping yields each consumable once, placed by its lowest matching record id. Page 3 with
    // 20 per page skips (3 - 1) * 20 = 40 consumables.
    for (const auto &first :
         database->GetItems<DB_Consumable_Inventory_Record>(counts("icr.prod_id")
                                                                .groupBy("icr.prod_id")
                                                                .orderBy("min(icr.id)")
                                                                .limit((page - 1) * perpage, perpage)))
        consumables.append(first->prod_id);

    QHash<int, List<DB_Consumable_Inventory_Record>> byConsumable;
    const auto stored = db_inter::GetItemsIn<DB_Consumable_Inventory_Record>(
        counts("*").orderBy("icr.id desc"), "icr.prod_id", consumables);
    // The SQL conditions above filtered `stored`; this applies the batch and the state to record
    // objects for the join with the unsent ones.
    const auto isListed = [&](const DB_Consumable_Inventory_Record &count) {
        return count.check_no == batch->check_no && count.isOpen() == Uncompleted;
    };
    // Appending keeps the joined order within each consumable, and Inventory_Check() relies on it
    // when it takes entry 0. Records of a consumable outside this page are not looked up below.
    for (const auto &count : Unsent<DB_Consumable_Inventory_Record>().joinedNewestFirst(stored, isListed))
        byConsumable[count->prod_id].append(count);
    List<inter_DB_Consumable> views;
    // A consumable without records gets an empty list, which its view treats as already read. An
    // id without a DB_Consumable row gets no view.
    for (const auto &consumable : db_inter::GetItemsIn<DB_Consumable>(
             SqlBuilder().select("*").from<DB_Consumable>("f").orderBy("f.id"), "f.id", consumables))
        views.append(std::make_shared<inter_DB_Consumable>(consumable, byConsumable.value(consumable->id)));
    return views;
}

inter_DB_Consumable::inter_DB_Consumable(std::shared_ptr<DB_Consumable> dbf, const DateTime2 &yyyyMM)
    : Consumable(std::move(dbf)), yyyyMM(yyyyMM)
{}

// Fills the cache even if the list is empty, so Inventory_Checks() returns it without a query and
// without sorting. The list must therefore come newest first.
inter_DB_Consumable::inter_DB_Consumable(std::shared_ptr<DB_Consumable> dbf,
                                         const List<DB_Consumable_Inventory_Record> &inventory_Checks)
    : Consumable(std::move(dbf)), m_Inventory_Checks(inventory_Checks)
{}

std::strong_ordering inter_DB_Consumable::operator<=>(const inter_DB_Consumable &other) const
{
    return Consumable->id <=> other.Consumable->id;
}

std::optional<db_inter::List<DB_Consumable_Inventory_Record>> &inter_DB_Consumable::Inventory_Checks()
{
    // Nullopt means both "not read yet" and "the stocktaking has ended", so in the second case
    // each call asks again.
    if (!m_Inventory_Checks) {
        m_Inventory_Checks = db_inter::Get_Inventory_Check_Record(*Consumable);
        if (m_Inventory_Checks)
            std::ranges::stable_sort(*m_Inventory_Checks, {}, [](const auto &count) {
                // Negating puts higher ids first: the ids 7, 0, 9 get the keys -7, INT_MIN, -9 and
                // end as 0, 9, 7. No positive id can reach INT_MIN, and the stable sort leaves
                // unsent counts in the order they were read.
                return count->id > 0 ? -count->id : INT_MIN; // unsent counts come first
            });
    }
    return m_Inventory_Checks;
}

std::shared_ptr<DB_Consumable_Inventory_Record> inter_DB_Consumable::Inventory_Check()
{
    const auto &counts = Inventory_Checks();
    return counts ? counts->value(0) : nullptr;
}

db_inter::List<DB_Consumable_Inventory_Record> &inter_DB_Consumable::Alltime_Inventory_Checks()
{
    return once(m_Alltime_Inventory_Checks,
                [this] { return db_inter::Get_Alltime_Inventory_Check_Records(*Consumable); });
}

db_inter::List<DB_Consumable_Inventory_Log> &inter_DB_Consumable::Alltime_Inventory_Logs()
{
    return once(m_Alltime_Inventory_Logs,
                [this] { return db_inter::Get_Alltime_Inventory_Log(*Consumable); });
}

QString inter_DB_Consumable::ConsumablePicturePath(const QString &IN)
{
    return StockPhotos::address(products, IN);
}

QList<PhotoSlot> inter_DB_Consumable::GetFacilityPics() const
{
    // One item goes in, so entry 0 holds its photos.
    return StockPhotos::list(products, {{Consumable->id, Consumable->product_photo}})[0];
}

QList<QList<PhotoSlot>> inter_DB_Consumable::GetFacilityPics(const List<inter_DB_Consumable> &Consumables)
{
    QList<std::pair<int, QString>> items;
    for (const auto &each : Consumables)
        items.append({each->Consumable->id, each->Consumable->product_photo});
    return StockPhotos::list(products, items);
}

void inter_DB_Consumable::UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen)
{
    UploadFacilityPic(I, NewPhoto(file), Seen);
}

void inter_DB_Consumable::UploadFacilityPic(int I, const NewPhoto &photo, const QList<PhotoSlot> *Seen)
{
    // Without `Seen` the current photos are read now. With it, the change refers to the address
    // that was on screen, even if the photo has changed since.
    const QString seen = PhotoSlot::addressAt(Seen ? *Seen : GetFacilityPics(), I);
    StockPhotos::add(products, Consumable->id, seen, photo);
}

void inter_DB_Consumable::DeleteFacilityPic(int I, const QList<PhotoSlot> *Seen)
{
    const QString seen = PhotoSlot::addressAt(Seen ? *Seen : GetFacilityPics(), I);
    StockPhotos::remove(products, *Consumable, &DB_Consumable::product_photo, seen);
}

std::shared_ptr<DB_Asset_Location> inter_DB_Consumable::Get_location_no() const
{
    return db_inter::Find_Location_ByID(Consumable->location_no);
}

// The second flag is unnamed because it has no effect here. With Display_seq, a product_id of A12
// is passed on as "A12 ", with the space that separates it from the name.
DisplayName2 inter_DB_Consumable::GetDisplayName2(bool Display_seq, bool, bool Display_name) const
{
    return {.text = DisplayName2::tagged(Display_seq ? Consumable->product_id + ' ' : "", "",
                                         Display_name ? Consumable->product_name : "")};
}
