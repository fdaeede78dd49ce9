#pragma once

#include "storage/queries/DateTime2.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DisplayName2.h"
#include "storage/records/NewPhoto.h"
#include "storage/views/PhotoSlot.h"

// An asset with its counts and its photo. Lists are read at their first use and then cached in this object;
// pages may sort and extend them.
class inter_DB_Asset {
public:
    template<class Record> using List = db_inter::List<Record>;
    static constexpr int MAX_PIC = 1; // number of photo places
    using PhotoTable = DB_Asset;      // the table to synchronise after a change of photos

    static std::shared_ptr<inter_DB_Asset> GetById(int ID); // null if there is none
    // Returns the assets in the order of `IDs`, without missing ones.
    static List<inter_DB_Asset> GetByIds(const QList<int> &IDs);

    explicit inter_DB_Asset(std::shared_ptr<DB_Asset> dbf, const DateTime2 &yyyyMM = {});
    inter_DB_Asset(std::shared_ptr<DB_Asset> dbf, const DateTime2 &yyyyMM,
                   const List<DB_Asset_Inventory_Record> &inventory_Checks);

    const std::shared_ptr<DB_Asset> Asset;
    DateTime2 yyyyMM; // the month of Inventory_Checks()

    // Compares the assets' ids.
    bool operator==(const inter_DB_Asset &other) const { return *this <=> other == 0; }
    std::strong_ordering operator<=>(const inter_DB_Asset &other) const;

    // The stocktaking records of the asset, newest first.
    List<DB_Asset_Inventory_Record> &Inventory_Checks();
    List<DB_Asset_Inventory_Record> &Alltime_Inventory_Checks();
    std::shared_ptr<DB_Asset_Inventory_Record> Inventory_Check() { return Inventory_Checks().value(0); }

    static QString AssetPicturePath(const QString &IN);
    QList<PhotoSlot> GetFacilityPics() const;
    // The photos of each asset.
    static QList<QList<PhotoSlot>> GetFacilityPics(const List<inter_DB_Asset> &Assets);
    // `Seen` is the photo that the user saw, by default the current one.
    void UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen = nullptr);
    void UploadFacilityPic(int I, const NewPhoto &photo, const QList<PhotoSlot> *Seen = nullptr);
    void DeleteFacilityPic(int I, const QList<PhotoSlot> *Seen = nullptr);

    std::shared_ptr<DB_Asset_Location> Get_location_no() const; // null if there is none
    DisplayName2 GetDisplayName2(bool Display_seq, bool Display_replace_group, bool Display_name) const;

private:
    std::optional<List<DB_Asset_Inventory_Record>> m_Inventory_Checks;
    std::optional<List<DB_Asset_Inventory_Record>> m_Alltime_Inventory_Checks;
};
