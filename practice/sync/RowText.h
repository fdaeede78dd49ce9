#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/RecordType.h"

// Rows as the back ends write them: every column but UUID, which exists on devices only.
namespace RowText {

QByteArray columnNames(const RecordType &type); // a list

void appendValues(QByteArray &text, const RecordType &type, const void *record); // a list in that order
void appendObject(QByteArray &text, const RecordType &type, const void *record);

// "2026-05-03 08:30:00", zeros for an unset one
QByteArray date(const DateTime &time);

} // namespace RowText
