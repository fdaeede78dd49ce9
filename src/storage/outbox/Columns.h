#pragma once

#include "storage/schema/DB_TableBase.h"

#include <QStringList>

// Compares the columns of two records of one class. UUID is ignored, because it only exists on this device.
struct Columns {
    static QByteArray text(const FieldInfo &column, const DB_TableBase &record);
    static void copy(const FieldInfo &column, const DB_TableBase &from, DB_TableBase &to);
    static std::shared_ptr<DB_TableBase> copyOf(const DB_TableBase &record);
    // True if the server may have stored the value `sent` as the one in `row`. Servers may change blanks,
    // line ends, emoji and other symbols, and set dates and fractions. They don't receive null texts.
    static bool isStored(const FieldInfo &column, const DB_TableBase &sent, const DB_TableBase &row);
    static QStringList changed(const DB_TableBase &before, const DB_TableBase &now); // names
    // The value of the ByStep column; null if there is none.
    static QString state(const DB_TableBase &record);
    static bool isDeleted(const DB_TableBase &record); // marked as deleted
};
