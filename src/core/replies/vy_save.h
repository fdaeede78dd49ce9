// Building elements in the format of the model's export. The app doesn't use them.
#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"

#include <QVector2D>
#include <QVector3D>

#include <optional>

namespace halvor_ui::vy_save {

// Plain containers for building elements with their properties, geometry and materials. An element
// owns its properties and geometry objects by value, and a geometry object owns its meshes, while
// elements refer to materials only by number. Numbers start at 0 and modification times at the
// moment of construction.
struct vy_Proprety { // values of enumerations in the model
    QString Name;
    int BuiltInParameter = 0, ParameterGroup = 0, ParameterType = 0, UnitType = 0, DisplayUnitType = 0;
    QString Value, Value_S;
};

struct vy_Mesh {
    QList<QVector3D> Vertices;
    QList<QVector2D> UV;
    QList<int> Indices;
    QByteArray VectContents, UVContents;
    QString Hash;
    int GraphicsStyleId = 0, MaterialElementId = 0;
};

struct vy_GeometryObject {
    double SurfaceArea = 0, Volume = 0;
    // QVector3D starts at (0, 0, 0), so an unset box looks like a point at the origin.
    QVector3D Centroid, BBMin, BBMax;
    QList<vy_Mesh> Meshes;
    int ViewLOD = 0, GraphicsStyleId = 0;
};

struct vy_Edge {
    double approximateLength = 0;
    QList<QVector3D> Tessellate;
};

struct vy_Element {
    QString ID, guid, Name, UniqueId;
    // Evaluated anew for each object, so an element whose time is never set appears to be just
    // modified.
    DateTime LastModify = DateTime::utcNow();
    int relatedbuilding = 0;
    QString Filename;
    int LevelId = 0;
    QString Category;
    int CategoryID = 0;
    QList<vy_Proprety> Propreties;
    QList<vy_GeometryObject> Geometrys;
    QList<int> MaterialIds, MaterialIds_P;
};

struct vy_Material {
    struct prop {
        QString type, name, value;
    };
    struct PQ {
        QVector3D P, Q;
    };

    int ID = 0;
    QString Name, UniqueId, color;
    TextMap<QString> images;
    QList<prop> props;
    DateTime LastModify = DateTime::utcNow();
    int relatedbuilding = 0;
    QString Filename;
    // Unset is distinct from a pair of zero vectors.
    std::optional<PQ> pq;
};

struct vy_Category {};

} // namespace halvor_ui::vy_save
