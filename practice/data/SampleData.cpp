/*
 * Adds 40 facilities, alternately for comid 15 and 27, so that both get the numbers 1 to 20.
 */
#include "data/SampleData.h"

#include "sync/ServerTables.h"

#include "records/DB_Facility.h"

void SampleData::fill(ServerTables &tables)
{
    for (int i = 0; i < 40; ++i) {
        DB_Facility facility;
        facility.comid = i % 2 ? 27 : 15;
        facility.name = QString("揚水泵浦 %1").arg(i / 2 + 1);
        facility.is_del = "0";
        tables.add(facility);
    }
}
