#pragma once

#include "platform/data/RecordType.h"

#include <QStringList>

// Compares the columns of two records of one class. UUID is ignored, because it only exists on this device.
struct Columns {
    static QByteArray text(const FieldInfo &column, const void *record);
    static void copy(const FieldInfo &column, const void *from, void *to);
    static std::shared_ptr<void> copyOf(const RecordType &type, const void *record);
    static QStringList changed(const RecordType &type, const void *before, const void *now); // names
    // The value of the ByStep column; null if there is none.
    static QString state(const RecordType &type, const void *record);
    static bool isDeleted(const RecordType &type, const void *record); // marked as deleted
};
