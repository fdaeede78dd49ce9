#pragma once

#include "storage/schema/DB_TableBase.h"

// Writes rows as the back ends do. They have all columns except UUID, which only exists on devices.
namespace RowText {

QByteArray columnNames(const RecordType &type); // a list

// A list in the order of columnNames().
void appendValues(QByteArray &text, const DB_TableBase &record);
void appendObject(QByteArray &text, const DB_TableBase &record);

// "2026-05-03 08:30:00"; zeros for an unset date
QByteArray date(const DateTime &time);

} // namespace RowText
