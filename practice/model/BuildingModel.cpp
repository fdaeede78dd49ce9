/*
 * Stores the parts of buildings and writes them as JSON. Meshes and properties are kept once each
 * under a hash of their content, and parts refer to them by that key. solid() and property() fill
 * these stores while a building is made; describe() and details() later only read the parts, the
 * first giving a summary and the second the references and placements.
 */
#include "practice/model/BuildingModel.h"

#include "practice/model/MeshText.h"
#include "practice/model/Surface.h"

#include <QCryptographicHash>

namespace json = boost::json;

namespace {

std::string hash(const std::string &text)
{
    return QCryptographicHash::hash(text, QCryptographicHash::Md5).toHex().toStdString();
}

double rounded(float number) { return std::round(double(number) * 1e5) / 1e5; }

json::object vector(const QVector3D &vector)
{
    return {{"x", rounded(vector.x())}, {"y", rounded(vector.y())}, {"z", rounded(vector.z())}};
}

} // namespace

// Encloses the placed boxes of all groups, not the exact shapes. A part without geometry, such as
// a level, passes no points to bounds().
Shape::Box BuildingModel::Part::box() const
{
    Shape corners;
    for (const Group &group : groups) {
        const Shape::Box box = group.placement.map(group.solid.box);
        corners.points.insert(corners.points.end(), {box.low, box.high});
    }
    return corners.bounds();
}

BuildingModel::Solid BuildingModel::solid(std::vector<Piece> pieces)
{
    Solid solid;
    Shape all;
    for (const Piece &piece : pieces) {
        const Shape::Box box = piece.shape.bounds();
        all.points.insert(all.points.end(), {box.low, box.high});
    }
    // The box of all pieces must be known before the first one moves, because they all move by the
    // same middle and so keep their positions relative to each other. The box itself keeps the
    // original coordinates, and details() sends its middle as the centroid.
    solid.box = all.bounds();
    for (Piece &piece : pieces) {
        const Surface &material = Surface::of(piece.material);
        piece.shape.move(-solid.box.middle()); // half-precision numbers are precise only near 0
        if (material.metres > 0)
            piece.shape.layPicture(material.metres);
        const MeshText text(piece.shape);
        // Hashing after the move lets equal solids share meshes wherever they were drawn: one from
        // 0 to 2 m and one from 10 to 12 m both become -1 to 1. The material is part of the key
        // because the stored mesh names it.
        const std::string key = hash(text.points + text.picture + std::to_string(material.id));
        solid.meshes.push_back(key);
        solid.materials.push_back(material.id);
        // Counts a mesh even if it is already stored, since the length describes this solid and
        // not the growth of the store.
        solid.length += int(text.points.size() + text.picture.size());
        if (!meshes.contains(key)) {
            meshes[key] = {{"hash", key},
                           {"mesh",
                            {{"UVContents", text.picture},
                             {"VectContents", text.points},
                             {"GraphicsStyleId", 0},
                             {"MaterialElementId", material.id}}}};
        }
    }
    return solid;
}

std::string BuildingModel::property(const Parameter &parameter)
{
    json::object values{{"Name", parameter.name.toStdString()},
                        {"BuiltInParameter", parameter.number},
                        {"ParameterGroup", parameter.group},
                        {"ParameterType", parameter.text.isEmpty() ? 1 : 4},
                        {"UnitType", 0},
                        {"DisplayUnitType", parameter.text.isEmpty() ? 0 : 2},
                        {"Value", parameter.value.toStdString()},
                        {"ValueString", parameter.text.toStdString()}};
    // Must come before the move below, which empties the values. Equal parameters give the same
    // text, so parts with the same value share one entry.
    const std::string key = hash(json::serialize(values));
    if (!properties.contains(key))
        properties[key] = {{"hash", key}, {"property", std::move(values)}};
    return key;
}

json::object BuildingModel::describe(const Part &part) const
{
    const Shape::Box box = part.box();
    // Stays 0 for a part that is not measured, even if it has geometry.
    int length = 0;
    for (const Group &group : part.groups)
        length += part.isMeasured ? group.solid.length : 0;
    // The bimuid ends with the id as eight hexadecimal digits: 310000 becomes "0004baf0". A
    // deleted part reports the time of its last change as that of its deletion.
    return {{"guid", part.guid},
            {"category", part.category},
            {"bimid", std::to_string(part.id)},
            {"bimuid", part.guid + "-" + QString::number(part.id, 16).rightJustified(8, '0').toStdString()},
            {"floor", part.level},
            {"name", part.name.toStdString()},
            {"filename", part.file},
            {"px", rounded(box.low.x())},
            {"py", rounded(box.low.y())},
            {"pz", rounded(box.low.z())},
            {"qx", rounded(box.high.x())},
            {"qy", rounded(box.high.y())},
            {"qz", rounded(box.high.z())},
            {"len", length},
            {"bestview", part.bestView.empty() ? json::value() : json::value(part.bestView)},
            {"updated_at", part.changed},
            {"deleted_at", part.isDeleted ? json::value(part.changed) : json::value()}};
}

json::object BuildingModel::details(const Part &part) const
{
    json::array properties(part.properties.begin(), part.properties.end()), materials, groups;
    for (const Group &group : part.groups) {
        const Placement &placement = group.placement;
        // Appends one material for each mesh, in the same order and with repetitions.
        materials.insert(materials.end(), group.solid.materials.begin(), group.solid.materials.end());
        groups.push_back({{"BBMax", vector(group.solid.box.high)},
                          {"BBMin", vector(group.solid.box.low)},
                          {"Meshes", json::array(group.solid.meshes.begin(), group.solid.meshes.end())},
                          {"Centroid", vector(group.solid.box.middle())},
                          {"transform",
                           {{"Scale", placement.scale},
                            {"BasisY", vector(placement.up)},
                            {"BasisZ", vector(placement.ahead)},
                            {"Origin", vector(placement.origin)},
                            {"Determinant", placement.determinant}}},
                          {"GraphicsStyleId", 0}});
    }
    return {{"propreties", properties}, {"materials", materials}, {"meshes", groups}};
}
