#pragma once

#include "platform/data/Record.h"
#include "storage/outbox/PhotoPlaces.h"
#include "storage/queries/DateTime2.h"
#include "storage/queries/db_inter.h"
#include "storage/records/NewPhoto.h"
#include "storage/views/PhotoSlot.h"

class inter_DB_Rsc_Post;
struct DB_Facility_Pic;

// A facility with its related records. Lists are read at their first use and then cached in this object;
// pages may sort and extend them.
class inter_DB_Facility : public std::enable_shared_from_this<inter_DB_Facility> {
public:
    template<class Record> using List = db_inter::List<Record>;
    static constexpr int MAX_PIC = PhotoPlaces::ofFacility; // number of photo places
    using PhotoTable = DB_Facility_Pic; // the table to synchronise after a change of photos

    struct Facility_property {
        RECORD(Facility_property)
        FIELD(QString, name);
        FIELD(QString, value);
        FIELD(TextMap<Facility_property>, properties); // the members, if this is a group
    };

    // Null if it doesn't exist or is deleted.
    static std::shared_ptr<inter_DB_Facility> GetById(int ID, const DateTime2 &yyyyMM = {});
    // Returns the facilities in the order of `IDs`, without missing or deleted ones.
    static List<inter_DB_Facility> GetByIds(const QList<int> &IDs);
    // Finds it by its component in the building model.
    static std::shared_ptr<inter_DB_Facility> GetByGuid(const QString &ID);

    // The constructors with a list are for aggregated lists, which have already read it.
    explicit inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM = {});
    inter_DB_Facility(std::shared_ptr<DB_Facility> dbf,
                      const List<DB_Inventory_Check_Record> &inventory_Checks);
    inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM,
                      const List<Facility_Pair_Maintenance> &maintenance);
    inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime &yyyyMMdd,
                      const List<Facility_Pair_Patrol> &patrol);

    const std::shared_ptr<DB_Facility> Facility;

    // Compares the facilities' seq and ignores the period.
    bool operator==(const inter_DB_Facility &other) const { return *this <=> other == 0; }
    std::strong_ordering operator<=>(const inter_DB_Facility &other) const;

    // The period of Maintenance() and the day of Patrol(). Setting another one clears the cached list.
    const DateTime2 &yyyyMM() const { return m_yyyyMM; }
    const DateTime2 &yyyyMMdd() const { return m_yyyyMMdd; }
    void Set_yyyyMM(const DateTime2 &period);
    void Set_yyyyMMdd(const DateTime2 &day);

    List<Facility_Pair_Maintenance> &Maintenance(); // all schedules if there is no period
    DateTime2 LastDueMonth() const; // the last month with due maintenance, at most 11 months ago
    List<Facility_Pair_Patrol> &Patrol();
    // The counts of the latest stocktaking, the newest first. Nullopt if it has ended.
    std::optional<List<DB_Inventory_Check_Record>> &Inventory_Checks();
    std::shared_ptr<DB_Inventory_Check_Record> Inventory_Check(); // the newest, or null
    List<DB_Inventory_Check_Record> &Alltime_Inventory_Checks();
    List<DB_Patrol_Check_Log> &Alltime_Patrol_Check_Log();
    List<inter_DB_Rsc_Post> &Rsc_Post(); // repair reports: unsent ones, then the newest first

    std::shared_ptr<inter_DB_Facility> GetActiveFacility(); // its replacement (null if unknown), or itself
    TextMap<Facility_property> GetExtraProps() const;

    // The photos with pending changes. These replace the stored photos until the server's new ones are
    // downloaded.
    QList<PhotoSlot> GetFacilityPics() const;
    // The photos of each facility.
    static QList<QList<PhotoSlot>> GetFacilityPics(const List<inter_DB_Facility> &Facilities);
    // `Seen` are the photos that the user saw, by default the current ones.
    void UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen = nullptr) const;
    void UploadFacilityPic(int I, const NewPhoto &photo, const QList<PhotoSlot> *Seen = nullptr) const;
    void DeleteFacilityPic(int I, const QList<PhotoSlot> *Seen = nullptr) const;

private:
    static QHash<int, QList<PhotoSlot>> photosOf(const QList<int> &facilities);

    DateTime2 m_yyyyMM;
    DateTime2 m_yyyyMMdd;
    std::optional<List<Facility_Pair_Maintenance>> m_Maintenance;
    std::optional<List<Facility_Pair_Patrol>> m_Patrol;
    std::optional<List<DB_Inventory_Check_Record>> m_Inventory_Checks;
    std::optional<List<DB_Inventory_Check_Record>> m_Alltime_Inventory_Checks;
    std::optional<List<DB_Patrol_Check_Log>> m_Alltime_Patrol_Check_Log;
    std::optional<List<inter_DB_Rsc_Post>> m_Rsc_Post;
};
