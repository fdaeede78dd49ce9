/*
 * Reads the markers of a record class to find its names on the server and how it is synchronised,
 * with defaults where a marker is missing.
 */
#include "storage/sync/SyncNames.h"

#include "storage/schema/TableMarkers.h"

QString SyncNames::server(const RecordType &type)
{
    const auto *name = type.marker<TableMarkers::TableName>();
    return name ? QString::fromUtf8(name->_Name) : type.name;
}

QString SyncNames::prefix(const RecordType &type)
{
    const QString name = server(type);
    // Without a backslash, lastIndexOf() gives -1, and mid(0) keeps the whole name.
    return name.mid(name.lastIndexOf('\\') + 1);
}

int SyncNames::rowSize(const RecordType &type)
{
    const auto *size = type.marker<TableMarkers::EstimateSize>();
    return size ? size->_Size : 500;
}

bool SyncNames::isSynchronised(const RecordType &type)
{
    return !type.marker<TableMarkers::NoAutoSync>() && !type.marker<TableMarkers::LocalTable>();
}

const FieldInfo *SyncNames::changed(const RecordType &type)
{
    return type.marker<TableMarkers::NoFastSync>() ? nullptr : type.field(u"sync_time");
}
