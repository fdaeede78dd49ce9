#pragma once

#include "platform/data/RecordType.h"

#include <QStringList>

// The columns of two records of one class. UUID isn't among them: it tells only which of them is on this
// device.
struct Columns {
    static QByteArray text(const FieldInfo &column, const void *record);
    static void copy(const FieldInfo &column, const void *from, void *to);
    static QStringList changed(const RecordType &type, const void *before, const void *now); // by name
    static QString state(const RecordType &type, const void *record);  // from which steps start; null without
    static bool isDeleted(const RecordType &type, const void *record); // marked so
};
