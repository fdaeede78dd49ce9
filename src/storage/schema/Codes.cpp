/*
 * Turns an enumeration's member list into names by number: "A = 1, B = 2" gives 1: "A", 2: "B".
 */
#include "storage/schema/Codes.h"

IntMap<QString> readCodes(const char *list)
{
    IntMap<QString> names;
    for (const QString &member : QString(list).split(", ")) {
        const QStringList parts = member.split(" = ");
        names.insert(parts.value(1).toInt(), parts.value(0));
    }
    return names;
}
