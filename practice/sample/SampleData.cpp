#include "practice/sample/SampleData.h"

#include "practice/sample/Sample.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"

void SampleData::fill(const Company &company, ServerTables &tables, PhotoStore &photos)
{
    Sample sample(company, tables, photos);
    SampleParts::addPeople(sample);
    SampleParts::addFacilities(sample);
    SampleParts::addMaintenance(sample);
    SampleParts::addPatrols(sample);
    SampleParts::addCounts(sample);
    SampleParts::addReports(sample);
    SampleParts::addAssets(sample);
    SampleParts::addConsumables(sample);
    SampleParts::addPumpReports(sample);
    SampleParts::addLiftCare(sample);
}

void SampleData::grow(ServerTables &tables, int rows)
{
    constexpr int community = 27;
    constexpr int secondsEach = 200;
    DateTime changed = tables.now().addSeconds(-double(secondsEach) * rows);
    const auto copies = [&](auto originals, int count) {
        for (int i = 0; i < count; ++i) {
            auto copy = originals[i % originals.size()];
            copy.sync_time = changed = changed.addSeconds(secondsEach);
            if constexpr (requires { copy.poc_id; })
                copy.guid = copy.poc_id = QString(); // the model has one of each
            if constexpr (requires { copy.id; })
                copy.id = QString();
            else
                copy.seq = 0;
            tables.add(std::move(copy));
        }
    };
    copies(tables.all<DB_Facility>(community), rows / 5);
    copies(tables.all<DB_Patrol_Check_Log>(community), rows / 5 * 2);
    copies(tables.all<DB_Maintenance_Record>(community), rows - rows / 5 * 3);
}
