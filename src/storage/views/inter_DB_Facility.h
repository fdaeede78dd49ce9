#pragma once

#include "platform/data/Record.h"
#include "storage/outbox/PhotoPlaces.h"
#include "storage/queries/DateTime2.h"
#include "storage/queries/db_inter.h"
#include "storage/views/PhotoSlot.h"

class inter_DB_Rsc_Post;
struct DB_Facility_Pic;

// A facility and what hangs on it. Each list is read at its first use and kept as long as this view; pages
// may sort and extend it.
class inter_DB_Facility : public std::enable_shared_from_this<inter_DB_Facility> {
public:
    template<class Record> using List = db_inter::List<Record>;
    static constexpr int MAX_PIC = PhotoPlaces::ofFacility; // photo slots, from 1
    using PhotoTable = DB_Facility_Pic; // is synchronised to send a changed photo and to see it come back

    struct Facility_property {
        RECORD(Facility_property)
        FIELD(QString, name);
        FIELD(QString, value);
        FIELD(TextMap<Facility_property>, properties); // of a group
    };

    // Null if there is none that isn't deleted.
    static std::shared_ptr<inter_DB_Facility> GetById(int ID, const DateTime2 &yyyyMM = {});
    static List<inter_DB_Facility> GetByIds(const QList<int> &IDs); // in this order; what is gone is left out
    static std::shared_ptr<inter_DB_Facility> GetByGuid(const QString &ID); // of the building model

    // With what the aggregated lists read already.
    explicit inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM = {});
    inter_DB_Facility(std::shared_ptr<DB_Facility> dbf,
                      const List<DB_Inventory_Check_Record> &inventory_Checks);
    inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime2 &yyyyMM,
                      const List<Facility_Pair_Maintenance> &maintenance);
    inter_DB_Facility(std::shared_ptr<DB_Facility> dbf, const DateTime &yyyyMMdd,
                      const List<Facility_Pair_Patrol> &patrol);

    const std::shared_ptr<DB_Facility> Facility;

    // By the facility's seq, whatever period they were made for.
    bool operator==(const inter_DB_Facility &other) const { return *this <=> other == 0; }
    std::strong_ordering operator<=>(const inter_DB_Facility &other) const;

    // The period of Maintenance() and the day of Patrol(). Another one forgets the list.
    const DateTime2 &yyyyMM() const { return m_yyyyMM; }
    const DateTime2 &yyyyMMdd() const { return m_yyyyMMdd; }
    void Set_yyyyMM(const DateTime2 &period);
    void Set_yyyyMMdd(const DateTime2 &day);

    List<Facility_Pair_Maintenance> &Maintenance(); // without a period: every schedule
    DateTime2 LastDueMonth() const; // the newest of 12 in which one of them is due, else the oldest
    List<Facility_Pair_Patrol> &Patrol();
    // In the latest stocktaking, the newest count first. Nothing once that has ended.
    std::optional<List<DB_Inventory_Check_Record>> &Inventory_Checks();
    std::shared_ptr<DB_Inventory_Check_Record> Inventory_Check(); // the newest, or null
    List<DB_Inventory_Check_Record> &Alltime_Inventory_Checks();
    List<DB_Patrol_Check_Log> &Alltime_Patrol_Check_Log();
    List<inter_DB_Rsc_Post> &Rsc_Post(); // repair reports: unsent ones, then the newest first

    std::shared_ptr<inter_DB_Facility> GetActiveFacility(); // what replaced it, maybe null, or itself
    TextMap<Facility_property> GetExtraProps() const;

    // Changes of photos wait in the outbox. Until the server's are back, they take the place of the stored
    // ones here.
    QList<PhotoSlot> GetFacilityPics() const;
    static QList<QList<PhotoSlot>> GetFacilityPics(const List<inter_DB_Facility> &Facilities); // of a page
    // `Seen` are the photos as the user had them before him; else they are as they are now.
    void UploadFacilityPic(int I, const QByteArray &file, const QList<PhotoSlot> *Seen = nullptr) const;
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
