#pragma once

#include "storage/queries/DateTime2.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DisplayName2.h"
#include "storage/views/PhotoSlot.h"

struct DB_Consumable_Inventory_Batch;

// A consumable with its counts, the changes of its stock and its photo. Each list is read at its first use
// and kept as long as this view; pages may sort and extend it.
class inter_DB_Consumable {
public:
    template<class Record> using List = db_inter::List<Record>;
    static constexpr int MAX_PIC = 1; // the slots of all photo operations
    using PhotoTable = DB_Consumable; // is synchronised to send a changed photo and to see it come back
    using PropertyStatus = DB_Asset::enum_PropertyStatus;
    using RentType = DB_Asset::enum_RentType;
    using CycleType = DB_Asset::enum_CycleType;

    static std::shared_ptr<inter_DB_Consumable> GetById(int ID); // null if there is none

    // A page of the latest stocktaking, counted from 1: what is still to be counted or what was, and how many
    // there are on all pages. The conditions are on DB_Consumable_Inventory_Record.
    static List<inter_DB_Consumable> GetByStocktaking(const QList<WhereString> &WHEREs, int page, int perpage,
                                                      int &totalcount, bool Uncompleted);
    static std::shared_ptr<DB_Consumable_Inventory_Batch> GetLastStocktakingBatch(); // null if there is none
    static bool IsCounted(const DB_Consumable_Inventory_Batch &batch); // all that is known on this device

    explicit inter_DB_Consumable(std::shared_ptr<DB_Consumable> dbf, const DateTime2 &yyyyMM = {});
    inter_DB_Consumable(std::shared_ptr<DB_Consumable> dbf,
                        const List<DB_Consumable_Inventory_Record> &inventory_Checks);

    const std::shared_ptr<DB_Consumable> Consumable;
    DateTime2 yyyyMM; // a month that its page keeps here; no list depends on it

    // By the consumable's id.
    bool operator==(const inter_DB_Consumable &other) const { return *this <=> other == 0; }
    std::strong_ordering operator<=>(const inter_DB_Consumable &other) const;

    // In the latest stocktaking, the newest count first. Nothing once that has ended.
    std::optional<List<DB_Consumable_Inventory_Record>> &Inventory_Checks();
    std::shared_ptr<DB_Consumable_Inventory_Record> Inventory_Check(); // the newest, or null
    List<DB_Consumable_Inventory_Record> &Alltime_Inventory_Checks();
    List<DB_Consumable_Inventory_Log> &Alltime_Inventory_Logs();

    static QString ConsumablePicturePath(const QString &IN);
    QList<PhotoSlot> GetFacilityPics() const;
    static QList<QList<PhotoSlot>> GetFacilityPics(const List<inter_DB_Consumable> &Consumables); // of a page
    // `Seen` is the photo as the user had it before him; else it is as it is now.
    void UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen = nullptr);
    void DeleteFacilityPic(int I, const QList<PhotoSlot> *Seen = nullptr);

    std::shared_ptr<DB_Asset_Location> Get_location_no() const; // null if there is none
    DisplayName2 GetDisplayName2(bool Display_seq, bool Display_replace_group, bool Display_name) const;

private:
    std::optional<List<DB_Consumable_Inventory_Record>> m_Inventory_Checks;
    std::optional<List<DB_Consumable_Inventory_Record>> m_Alltime_Inventory_Checks;
    std::optional<List<DB_Consumable_Inventory_Log>> m_Alltime_Inventory_Logs;
};
