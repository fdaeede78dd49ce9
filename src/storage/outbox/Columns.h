#pragma once

#include "platform/data/RecordType.h"

#include <QStringList>

// Compares the columns of two records of one class. UUID is ignored, because it only exists on this device.
struct Columns {
    static QByteArray text(const FieldInfo &column, const void *record);
    static void copy(const FieldInfo &column, const void *from, void *to);
    static std::shared_ptr<void> copyOf(const RecordType &type, const void *record);
    // True if the server may have stored the value `sent` as the one in `row`. Servers may change blanks,
    // line ends, emoji and other symbols, and set dates and fractions. They don't receive null texts.
    static bool isStored(const FieldInfo &column, const void *sent, const void *row);
    static QStringList changed(const RecordType &type, const void *before, const void *now); // names
    // The value of the ByStep column; null if there is none.
    static QString state(const RecordType &type, const void *record);
    static bool isDeleted(const RecordType &type, const void *record); // marked as deleted
};
