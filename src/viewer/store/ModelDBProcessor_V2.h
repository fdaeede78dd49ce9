#pragma once

#include "bimkit/records/J_v2componets_min.h"
#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "storage/schema/DB_TableBase.h"
#include "viewer/records/DB_v2Category.h"
#include "viewer/records/DB_v2Floor.h"
#include "viewer/store/CopyDatabase.h"
#include "viewer/store/ModelSettings.h"

#include <QImage>

struct J_v2Material;
struct J_v2componets;
struct Material;

// The building's model on this device: a database and pictures in one folder. See ModelStore for the one that
// is open.
class ModelDBProcessor_V2 : public ModelSettings, public std::enable_shared_from_this<ModelDBProcessor_V2> {
public:
    using Components = QList<std::shared_ptr<J_v2componets_min>>;

    explicit ModelDBProcessor_V2(const QString &folder = DBPath()) : DBFileName(folder) {}

    // The download. Its last event is a Success, with the text of the first error if there was one.
    static inline Event<DB_TableBase::InfoState, QString, float> OnSyncProgress;
    static Task SyncBIM(std::function<void()> OnComplete, bool DoFull); // full: with all details
    // How large it is; 0 if there is no model, nothing if nobody answered.
    static Task GetAllSizeBIM(std::function<void(std::optional<float> MB)> MB);
    static void StopSync();
    static bool ClearBIM(); // false if something is left

    static QString DBPath();  // the folder of the current community
    const QString DBFileName; // the folder of this one

    void Open(); // also an empty one
    void Close();
    bool wasDamaged() const { return m_copy && m_copy->wasDamaged(); } // it is empty since then
    Task LoadData(); // fills what follows, within some frames

    QList<DB_v2Floor> Floors;     // from the lowest; the first is none
    QHash<int, int> FloorMapping; // to them, by the number of a level; several levels may be one floor
    DB_v2Category::List Categories;
    QHash<int, std::shared_ptr<DB_v2Category>> CategoriesDict; // -1: for all that have none
    QHash<int, std::shared_ptr<Material>> Materials; // by J_v2MeshInstance::MeshI::MaterialElementId
    QVector3D MapMin, MapMax;                        // the building's extent, without what is lost far away
    QVector3D MapPosXZ;                              // its middle on the ground
    float MapLenXZ = 0;                              // from there to a corner

    // A component by its `guid`, or else its `bimid`. Its `floor` is a place in Floors, or -1.
    std::optional<J_v2componets_min> GetFacility(const QString &id);
    Components GetFacilities(float MinY, float MaxY);
    // What reaches into that height. Its `floor` is still the number of its level.
    Components GetFacilitiesHeightEnum(float MinY, float MaxY);
    int GetFacilitiesCount();
    QStringList GetFacilityIDs(); // of all

    bool HaveAttachmentTexture(const QString &ID) const;
    QImage GetAttachmentTexture(const QString &ID) const;
    QString picturePath(const QString &ID) const; // null if it leads out of the folder

    // For the download. A record takes the place of the one with its key.
    void ForgetFacilities(const QString &fileGUID);
    void WriteFacilities(const QList<J_v2componets_min> &components);
    void WriteMaterial(const QList<J_v2Material> &materials);
    void WriteFloor(const QList<std::shared_ptr<J_v2componets>> &levels);
    void WriteSettings();
    SQLiteConnection &connection() { return m_copy->connection(); }
    std::unique_ptr<CopyDatabase> takeDatabase() { return std::move(m_copy); }

private:
    template<class Record> QList<std::shared_ptr<Record>> read(const SqlBuilder &sql);
    void ReadSettings();
    void readFloors();
    void readExtent();
    void measureParts(const QString &condition, const QList<SqlValue> &values = {});
    void readCategories();

    std::unique_ptr<CopyDatabase> m_copy;
};
