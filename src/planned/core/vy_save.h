// Building elements in the format of the model's export.
#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/OrderedMap.h"
#include "platform/data/Record.h"

#include <memory>

namespace halvor_ui::vy_save {

// This type and vy_Point come first because later records hold them, and a member held by value
// needs a complete type.
struct vy_Vector {
    RECORD(vy_Vector)
    FIELD(float, x);
    FIELD(float, y);
    FIELD(float, z);
};

struct vy_Point {
    RECORD(vy_Point)
    FIELD(float, u);
    FIELD(float, v);
};

struct vy_Proprety { // values of enumerations in the model
    RECORD(vy_Proprety)
    FIELD(QString, Name);
    FIELD(int, BuiltInParameter);
    FIELD(int, ParameterGroup);
    FIELD(int, ParameterType);
    FIELD(int, UnitType);
    FIELD(int, DisplayUnitType);
    FIELD(QString, Value);
    FIELD(QString, Value_S);
};

// Plain data: the type doesn't tie the lengths of its lists together, so code that uses an entry
// of one list as an index into another has to check the range itself.
struct vy_Mesh {
    RECORD(vy_Mesh)
    FIELD(QList<vy_Vector>, Vertices);
    FIELD(QList<vy_Point>, UV);
    FIELD(QList<int>, Indices);
    FIELD(QByteArray, VectContents);
    FIELD(QByteArray, UVContents);
    FIELD(QString, Hash);
    FIELD(int, GraphicsStyleId);
    FIELD(int, MaterialElementId);
};

struct vy_GeometryObject {
    RECORD(vy_GeometryObject)
    FIELD(double, SurfaceArea);
    FIELD(double, Volume);
    // The three vectors have float coordinates, so they are less precise than the double values
    // above.
    FIELD(vy_Vector, Centroid);
    FIELD(vy_Vector, BBMin);
    FIELD(vy_Vector, BBMax);
    FIELD(QList<vy_Mesh>, Meshes);
    FIELD(int, ViewLOD);
    FIELD(int, GraphicsStyleId);
};

struct vy_Edge {
    RECORD(vy_Edge)
    FIELD(double, approximateLength);
    FIELD(QList<vy_Vector>, Tessellate);
};

// Top of the nesting: an element holds its geometry objects, these hold meshes, and the meshes
// hold vertices, all by value. Copying an element therefore takes the whole tree along, though
// QList shares its data until one copy is changed.
struct vy_Element {
    RECORD(vy_Element)
    FIELD(QString, ID);
    // Text, like ID above, while vy_Material has a numeric ID.
    FIELD(QString, guid);
    FIELD(QString, Name);
    FIELD(QString, UniqueId);
    FIELD_SET(DateTime, LastModify, DateTime::utcNow());
    FIELD(int, relatedbuilding);
    FIELD(QString, Filename);
    FIELD(int, LevelId);
    FIELD(QString, Category);
    FIELD(int, CategoryID);
    FIELD(QList<vy_Proprety>, Propreties);
    FIELD(QList<vy_GeometryObject>, Geometrys);
    // Materials are referred to by number only. The element doesn't own any vy_Material.
    FIELD(QList<int>, MaterialIds);
    FIELD(QList<int>, MaterialIds_P);
};

struct vy_Material {
    RECORD(vy_Material)
    struct prop {
        RECORD(prop)
        FIELD(QString, type);
        FIELD(QString, name);
        FIELD(QString, value);
    };
    struct PQ {
        RECORD(PQ)
        FIELD(vy_Vector, P);
        FIELD(vy_Vector, Q);
    };

    FIELD(int, ID);
    FIELD(QString, Name);
    FIELD(QString, UniqueId);
    FIELD(QString, color);
    FIELD(TextMap<QString>, images);
    FIELD(QList<prop>, props);
    FIELD_SET(DateTime, LastModify, DateTime::utcNow());
    FIELD(int, relatedbuilding);
    FIELD(QString, Filename);
    // The only member held by pointer, so it can be null: check it before reading P or Q. Copies
    // of a material share the same PQ, and a change through one shows in the others.
    FIELD(std::shared_ptr<PQ>, pq);
};

struct vy_Category {};

} // namespace halvor_ui::vy_save
