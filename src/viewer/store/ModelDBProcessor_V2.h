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

// The downloaded model of a building: a database and pictures in one folder. The open one is in ModelStore.
class ModelDBProcessor_V2 : public ModelSettings, public std::enable_shared_from_this<ModelDBProcessor_V2> {
public:
    using Components = QList<std::shared_ptr<J_v2componets_min>>;

    explicit ModelDBProcessor_V2(const QString &folder = DBPath()) : DBFileName(folder) {}

    // The download. The last progress event is always a Success, with the text of the first error if there
    // was one.
    static inline Event<DB_TableBase::InfoState, QString, float> OnSyncProgress;
    static Task SyncBIM(std::function<void()> OnComplete, bool DoFull); // DoFull: with all details
    // The size of the download. 0 if there is no model, nullopt without a response.
    static Task GetAllSizeBIM(std::function<void(std::optional<float> MB)> MB);
    static TaskHandle Download(); // the latest one, which all its callers share
    static void StopSync();
    static bool ClearBIM(); // false if files are left

    static QString DBPath();  // the folder of the current community
    const QString DBFileName; // the folder of this one

    void Open(); // creates an empty model if there is none
    void Close();
    bool wasDamaged() const { return m_copy && m_copy->wasDamaged(); } // it was replaced by an empty one
    Task LoadData(); // fills the members below, over several frames

    QList<DB_v2Floor> Floors; // from bottom to top; the first entry isn't a floor
    // Index in Floors by number of a level; several levels can belong to a floor.
    QHash<int, int> FloorMapping;
    DB_v2Category::List Categories;
    QHash<int, std::shared_ptr<DB_v2Category>> CategoriesDict; // -1 for components without a known category
    QHash<int, std::shared_ptr<Material>> Materials; // by J_v2MeshInstance::MeshI::MaterialElementId
    QVector3D MapMin, MapMax; // the extent of the building, without components far away
    QVector3D MapPosXZ;       // its centre on the ground
    float MapLenXZ = 0;       // distance from MapPosXZ to a corner

    // Finds a component by its `guid`, or else by its `bimid`. Its `floor` is an index in Floors, or -1.
    std::optional<J_v2componets_min> GetFacility(const QString &id);
    Components GetFacilities(float MinY, float MaxY);
    // All components that reach into that height. Their `floor` is the number of the level.
    Components GetFacilitiesHeightEnum(float MinY, float MaxY);
    int GetFacilitiesCount();
    QStringList GetFacilityIDs(); // ids of all components

    bool HaveAttachmentTexture(const QString &ID) const;
    QImage GetAttachmentTexture(const QString &ID) const;
    QString picturePath(const QString &ID) const; // null if it would be outside of the folder

    // For the download. Records replace existing ones with the same key.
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
