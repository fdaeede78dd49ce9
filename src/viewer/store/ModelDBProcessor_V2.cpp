/*
 * Keeps one downloaded model: an SQLite database in a folder, next to the pictures that belong to
 * it. Open() creates the database object and takes the settings from it, and LoadData() then fills
 * the members for the viewer, with pauses between the steps. The queries and the writers all go
 * through m_copy, so they need an Open() before them and fail after Close() or takeDatabase().
 * Components are stored with the number of their level; FloorMapping turns that into an index in
 * Floors, and the lookups that need it load the floors themselves if LoadData() hasn't done so
 * yet.
 */
#include "viewer/store/ModelDBProcessor_V2.h"

#include "bimkit/records/J_v2componets.h"
#include "core/tools/Debug2.h"
#include "core/tools/GC.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonWriter.h"
#include "platform/graphics/PictureFile.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/FrameTime.h"
#include "viewer/records/DB_v2Setting.h"
#include "viewer/records/DB_v2Style.h"
#include "viewer/records/J_v2Material.h"
#include "viewer/store/ModelFolder.h"

#include <QDir>

#include <span>

static const QString fileName = "model.sqlite";

QString ModelDBProcessor_V2::DBPath()
{
    const ModelFolder folder = ModelFolder::ofCommunity();
    folder.open();
    return folder.path;
}

void ModelDBProcessor_V2::Open()
{
    m_copy.reset(new CopyDatabase(DBFileName + '/' + fileName,
                                  {&recordType<DB_v2Floor>(), &recordType<J_v2componets_min>(),
                                   &recordType<DB_v2Style>(), &recordType<DB_v2Setting>()}));
    ReadSettings();
}

// A null m_copy is also the sign by which a LoadData() that is still running notices that it has
// to end.
void ModelDBProcessor_V2::Close()
{
    Floors.clear();
    FloorMapping.clear();
    Categories.clear();
    CategoriesDict.clear();
    Materials.clear();
    m_copy.reset();
    Tovrin::Utility::GC();
}

template<class Record> QList<std::shared_ptr<Record>> ModelDBProcessor_V2::read(const SqlBuilder &sql)
{
    return m_copy->use([&](SQLiteConnection &model) { return model.Query<Record>(sql); });
}

void ModelDBProcessor_V2::ReadSettings()
{
    // Starts from default values instead of the current ones, so a setting without a row, or with
    // an empty one, gets its default and not the value of an earlier Open(). Rows whose name
    // matches no field are ignored.
    ModelSettings stored;
    JsonReader reader(JsonReader::Replies);
    for (const auto &row : read<DB_v2Setting>("select * from \"DB_v2Setting\"")) {
        for (const FieldInfo &field : recordType<ModelSettings>().fields) {
            if (field.name != row->name || row->value.isEmpty())
                continue;
            // Text is stored as it is and everything else as JSON. WriteSettings() makes the same
            // distinction, and the two have to stay alike.
            if (field.type->kind == ValueType::Text)
                field.value<QString>(&stored) = row->value;
            else
                reader.read(row->value.toUtf8(), *field.type, field.at(&stored));
        }
    }
    // After opening, DPM isn't 0, even if no row has set it.
    if (stored.DPM == 0)
        stored.DPM = 1;
    // Replaces only the inherited settings, and in one go: if reading throws, the previous ones
    // are still complete.
    ModelSettings::operator=(stored);
}

void ModelDBProcessor_V2::WriteSettings()
{
    // One row for each field, with the field's name as the key for ReadSettings(). Renaming a
    // field therefore loses its value in models that are already stored.
    Transaction together(connection());
    const ModelSettings &settings = *this;
    for (const FieldInfo &field : recordType<ModelSettings>().fields) {
        DB_v2Setting row;
        row.name = field.name;
        row.value = field.type->kind == ValueType::Text
                        ? field.value<QString>(&settings)
                        : QString::fromUtf8(JsonWriter::write(*field.type, field.at(&settings)));
        connection().InsertOrReplace(recordType<DB_v2Setting>(), &row);
    }
    together.commit();
}

// Loading for the viewer.

Task ModelDBProcessor_V2::LoadData()
{
    const auto self = shared_from_this(); // the store may be closed meanwhile
    readFloors();
    co_await nextFrame();
    // Close() can run during each wait and resets m_copy, which the next query would dereference.
    // A new step that reads the database after a wait needs this check too.
    if (!m_copy)
        co_return;
    Materials.clear();
    FrameTime frame;
    // The whole result is read before the loop starts, so the pauses inside it don't interrupt a
    // query.
    for (const auto &style : read<DB_v2Style>("select * from \"DB_v2Style\"")) {
        Materials.insert(style->pindex,
                         style->ToMaterial([this](const QString &picture) { return picturePath(picture); }));
        if (frame.isLong()) {
            co_await nextFrame();
            frame = {};
        }
    }
    co_await nextFrame();
    if (!m_copy)
        co_return;
    readExtent();
    co_await nextFrame();
    if (m_copy)
        readCategories();
}

// Levels with the same name become one floor, represented by the lowest of them. For example, the
// levels 10 "1F", 11 "1F" and 12 "2F" give the Floors NA, 1F, 2F and the FloorMapping -1 to 0, 10
// to 1, 11 to 1 and 12 to 2. The entry at index 0 also means that FloorMapping isn't empty
// afterwards, which the lookups use as the sign that floors are loaded.
void ModelDBProcessor_V2::readFloors()
{
    DB_v2Floor none;
    none.guid = "0";
    none.Name = "NA";
    none.Bimid = -1;
    none.Hide = true;
    Floors = {none};
    FloorMapping = {{none.Bimid, 0}};
    QHash<QString, int> known{{none.Name, 0}};
    for (const auto &floor :
         read<DB_v2Floor>("select * from \"DB_v2Floor\" order by \"Elevation\", \"guid\"")) {
        if (!known.contains(floor->Name)) {
            known.insert(floor->Name, int(Floors.size()));
            Floors.append(*floor);
        }
        FloorMapping.insert(floor->Bimid, known.value(floor->Name));
    }
}

// The range along an axis that contains the most corners without a gap between them.
static std::pair<float, float> mainStretch(std::vector<float> corners, float gap)
{
    // NaN can't be ordered, so it has to go before sorting, and an infinite corner would spoil the
    // range.
    std::erase_if(corners, [](float corner) { return !std::isfinite(corner); });
    std::ranges::sort(corners);
    std::span<const float> main, rest(corners);
    while (!rest.empty()) {
        // Finds the last corner before a gap, which still belongs to the stretch, hence the + 1
        // below. With a gap of 500, the corners 0, 10, 20, 900, 905 split into three and two, and
        // the result is 0 to 20. If two stretches have equally many corners, the first one stays.
        const auto end = std::ranges::adjacent_find(rest, [=](float a, float b) { return b - a > gap; });
        const size_t count = end == rest.end() ? rest.size() : size_t(end - rest.begin()) + 1;
        if (count > main.size())
            main = rest.first(count);
        rest = rest.subspan(count);
    }
    return main.empty() ? std::pair(0.f, 0.f) : std::pair(main.front(), main.back());
}

// The aliases give the aggregates the names of the record's columns, so one J_v2componets_min
// carries the whole box. An aggregate without rows would still return a row of nulls, which
// `having` drops.
void ModelDBProcessor_V2::measureParts(const QString &condition, const QList<SqlValue> &values)
{
    constexpr float farthest = std::numeric_limits<float>::max();
    const auto extent = read<J_v2componets_min>(
        {"select min(px) as px, min(py) as py, min(pz) as pz, max(qx) as qx, max(qy) as qy, max(qz) as qz "
         "from \"J_v2componets_min\" where " +
             condition + " having count(*) > 0",
         values});
    // Without a match the box is inside out: its size is negative, so readExtent() doesn't look
    // for stretches, and its centre is 0.
    MapMin = extent.isEmpty() ? QVector3D(farthest, farthest, farthest) : extent.first()->BoundingMin();
    MapMax = extent.isEmpty() ? -MapMin : extent.first()->BoundingMax();
}

void ModelDBProcessor_V2::readExtent()
{
    constexpr float gap = 500;        // metres; components that are further away from the others are ignored
    const QString placed = "px <> 0"; // components without a position have 0
    measureParts(placed);
    // If the building is at most 500 wide on both axes, there can't be a larger gap between
    // corners, and the second pass is skipped. The condition is negated so that a size of NaN
    // takes the thorough way too.
    if (const QVector3D size = MapMax - MapMin; !(size.x() <= gap && size.z() <= gap)) {
        std::vector<float> x, z;
        for (const auto &part :
             read<J_v2componets_min>("select px, pz, qx, qz from \"J_v2componets_min\" where " + placed)) {
            x.insert(x.end(), {part->px, part->qx});
            z.insert(z.end(), {part->pz, part->qz});
        }
        const auto [west, east] = mainStretch(std::move(x), gap);
        const auto [south, north] = mainStretch(std::move(z), gap);
        // Measures again with only the components that lie completely within both stretches.
        // Height plays no part in the choice.
        measureParts(placed + " and px >= ? and qx <= ? and pz >= ? and qz <= ?", {west, east, south, north});
    }
    MapPosXZ = (MapMax + MapMin) / 2;
    MapPosXZ.setY(0);
    const QVector3D across = MapMax - MapMin;
    // Half of the diagonal: an extent of 60 by 80 has a diagonal of 100 and gives 50.
    MapLenXZ = std::hypot(across.x(), across.z()) / 2;
}

void ModelDBProcessor_V2::readCategories()
{
    Categories.clear();
    CategoriesDict.clear();
    // The list and the dictionary share each object, so a change made through one is visible
    // through the other.
    const auto add = [this](const DB_v2Category &category) {
        Categories.push_back(std::make_shared<DB_v2Category>(category));
        CategoriesDict.insert(category.Index, Categories.back());
    };
    for (const auto &component : read<J_v2componets_min>(
             "select distinct category from \"J_v2componets_min\" order by category desc"))
        add(DB_v2Category(component->category));
    add(DB_v2Category::Others());
}

// Components.

std::optional<J_v2componets_min> ModelDBProcessor_V2::GetFacility(const QString &id)
{
    // A match by `guid` wins over one by `bimid`, and among several the one with the lowest rowid
    // is taken. The column name is put into the text because SQL parameters can only stand for
    // values; the id itself is bound.
    for (const char *column : {"guid", "bimid"}) {
        const SqlBuilder find(
            QString("select * from \"J_v2componets_min\" where %1 = ? order by rowid limit 1").arg(column),
            {id});
        if (const Components found = read<J_v2componets_min>(find); !found.isEmpty()) {
            if (FloorMapping.isEmpty())
                readFloors();
            J_v2componets_min component = *found.first();
            component.floor = FloorMapping.value(component.floor, -1);
            return component;
        }
    }
    return {};
}

// Both bounds are exclusive. For 3 to 6, a component from 2 to 3 only touches the range and is
// left out, while one from 2 to 3.1 is included.
ModelDBProcessor_V2::Components ModelDBProcessor_V2::GetFacilitiesHeightEnum(float MinY, float MaxY)
{
    return read<J_v2componets_min>(
        {"select * from \"J_v2componets_min\" where qy > ? and py < ? order by rowid", {MinY, MaxY}});
}

ModelDBProcessor_V2::Components ModelDBProcessor_V2::GetFacilities(float MinY, float MaxY)
{
    if (FloorMapping.isEmpty())
        readFloors();
    const Components found = GetFacilitiesHeightEnum(MinY, MaxY);
    for (const auto &component : found)
        component->floor = FloorMapping.value(component->floor, -1);
    return found;
}

int ModelDBProcessor_V2::GetFacilitiesCount()
{
    return connection().ExecuteScalar<int>("select count(*) from \"J_v2componets_min\"");
}

QStringList ModelDBProcessor_V2::GetFacilityIDs()
{
    // Fetches all ids as a single text, which relies on a guid not containing a comma. Skipping
    // empty parts makes an empty model an empty list instead of a list with one empty id.
    return connection()
        .ExecuteScalar<QString>(
            "select group_concat(guid) from (select guid from \"J_v2componets_min\" order by guid)")
        .split(',', Qt::SkipEmptyParts);
}

// Pictures.

QString ModelDBProcessor_V2::picturePath(const QString &ID) const
{
    // Cleaning resolves ".." before the comparison: "maps\1F.png" becomes a path in the folder,
    // but "../x.png" leaves it and gives null. DBFileName has to be a clean path without a slash
    // at the end, or nothing would match. The second check also covers names that continue the
    // database's name, such as SQLite's "-wal" and "-journal" files.
    const QString path = QDir::cleanPath(DBFileName + '/' + QString(ID).replace('\\', '/'));
    const QString store = DBFileName + '/' + fileName;
    const bool isBelow = path.startsWith(DBFileName + '/');
    return isBelow && !path.startsWith(store, Qt::CaseInsensitive) ? path : QString();
}

bool ModelDBProcessor_V2::HaveAttachmentTexture(const QString &ID) const
{
    return QFileInfo(picturePath(ID)).isFile();
}

QImage ModelDBProcessor_V2::GetAttachmentTexture(const QString &ID) const
{
    return PictureFile::read(picturePath(ID));
}

// Writing for the download.

void ModelDBProcessor_V2::ForgetFacilities(const QString &fileGUID)
{
    // Here the `filename` column holds the guid of a file, not its name.
    connection().Execute({"delete from \"J_v2componets_min\" where filename = ?", {fileGUID}});
}

void ModelDBProcessor_V2::WriteFacilities(const QList<J_v2componets_min> &components)
{
    Transaction together(connection());
    for (J_v2componets_min component : components)
        connection().InsertOrReplace(recordType<J_v2componets_min>(), &component);
    together.commit();
}

void ModelDBProcessor_V2::WriteMaterial(const QList<J_v2Material> &materials)
{
    Transaction together(connection());
    for (const J_v2Material &material : materials) {
        // A material that gives no style is skipped, and a row stored for it earlier stays.
        if (auto style = DB_v2Style::of(material))
            connection().InsertOrReplace(recordType<DB_v2Style>(), &*style);
    }
    together.commit();
}

void ModelDBProcessor_V2::WriteFloor(const QList<std::shared_ptr<J_v2componets>> &levels)
{
    Transaction together(connection());
    for (const auto &level : levels) {
        // Deleted first, so that a level which no longer gives a floor doesn't leave its old row
        // behind. The transaction keeps the deletion and the new row together.
        connection().Execute({"delete from \"DB_v2Floor\" where guid = ?", {level->guid}});
        if (auto floor = DB_v2Floor::of(*level))
            connection().InsertOrReplace(recordType<DB_v2Floor>(), &*floor);
    }
    together.commit();
    Debug2::Log("Floors:" + connection().ExecuteScalar<QString>("select count(*) from \"DB_v2Floor\""));
}
