#pragma once

#include "storage/queries/DateTime2.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DisplayName2.h"
#include "storage/records/NewPhoto.h"
#include "storage/views/PhotoSlot.h"

struct DB_Consumable_Inventory_Batch;

// A consumable with its counts, stock changes and photo. Lists are read at their first use and then cached in
// this object; pages may sort and extend them.
class inter_DB_Consumable {
public:
    template<class Record> using List = db_inter::List<Record>;
    static constexpr int MAX_PIC = 1; // number of photo places
    using PhotoTable = DB_Consumable; // the table to synchronise after a change of photos
    using PropertyStatus = DB_Asset::enum_PropertyStatus;
    using RentType = DB_Asset::enum_RentType;
    using CycleType = DB_Asset::enum_CycleType;

    static std::shared_ptr<inter_DB_Consumable> GetById(int ID); // null if there is none

    // A page of the latest stocktaking, counted from 1, and the total number on all pages: either the
    // uncounted consumables (`Uncompleted`) or the counted ones. Conditions are on
    // DB_Consumable_Inventory_Record.
    static List<inter_DB_Consumable> GetByStocktaking(const QList<WhereString> &WHEREs, int page, int perpage,
                                                      int &totalcount, bool Uncompleted);
    static std::shared_ptr<DB_Consumable_Inventory_Batch> GetLastStocktakingBatch(); // null if there is none
    // True if the batch has counts on this device, and none of them is open.
    static bool IsCounted(const DB_Consumable_Inventory_Batch &batch);

    explicit inter_DB_Consumable(std::shared_ptr<DB_Consumable> dbf, const DateTime2 &yyyyMM = {});
    inter_DB_Consumable(std::shared_ptr<DB_Consumable> dbf,
                        const List<DB_Consumable_Inventory_Record> &inventory_Checks);

    const std::shared_ptr<DB_Consumable> Consumable;
    DateTime2 yyyyMM; // stored for the page; it has no effect on the lists

    // Compares the consumables' ids.
    bool operator==(const inter_DB_Consumable &other) const { return *this <=> other == 0; }
    std::strong_ordering operator<=>(const inter_DB_Consumable &other) const;

    // The counts of the latest stocktaking, the newest first. Nullopt if it has ended.
    std::optional<List<DB_Consumable_Inventory_Record>> &Inventory_Checks();
    std::shared_ptr<DB_Consumable_Inventory_Record> Inventory_Check(); // the newest, or null
    List<DB_Consumable_Inventory_Record> &Alltime_Inventory_Checks();
    List<DB_Consumable_Inventory_Log> &Alltime_Inventory_Logs();

    static QString ConsumablePicturePath(const QString &IN);
    QList<PhotoSlot> GetFacilityPics() const;
    // The photos of each consumable.
    static QList<QList<PhotoSlot>> GetFacilityPics(const List<inter_DB_Consumable> &Consumables);
    // `Seen` is the photo that the user saw, by default the current one.
    void UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen = nullptr);
    void UploadFacilityPic(int I, const NewPhoto &photo, const QList<PhotoSlot> *Seen = nullptr);
    void DeleteFacilityPic(int I, const QList<PhotoSlot> *Seen = nullptr);

    std::shared_ptr<DB_Asset_Location> Get_location_no() const; // null if there is none
    DisplayName2 GetDisplayName2(bool Display_seq, bool Display_replace_group, bool Display_name) const;

private:
    std::optional<List<DB_Consumable_Inventory_Record>> m_Inventory_Checks;
    std::optional<List<DB_Consumable_Inventory_Record>> m_Alltime_Inventory_Checks;
    std::optional<List<DB_Consumable_Inventory_Log>> m_Alltime_Inventory_Logs;
};
