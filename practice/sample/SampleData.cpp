/*
 * Fills the tables with sample rows and can enlarge them with copies of existing ones. fill() runs
 * all parts on one Sample, so moving a part also changes the random picks of those after it. The
 * copies need rows to start from, so the tables must be filled before they grow.
 */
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
    SampleParts::addNewVendors(sample);
}

namespace {

// Adds copies of rows to the first community, with increasing times of change.
class Copies {
public:
    Copies(ServerTables &tables, int rows)
        : m_tables(tables), m_changed(tables.now().addSeconds(-double(secondsEach) * rows))
    {}

    template<class Record> void add(int count)
    {
        // Community 27 needs at least one such row if `count` is above 0, because the index is
        // taken modulo their number.
        const auto originals = m_tables.all<Record>(27);
        for (int i = 0; i < count; ++i) {
            Record copy = originals[i % originals.size()];
            // The constructor starts 200 seconds per row before the present, so the last of `rows`
            // copies is dated now.
            copy.sync_time = m_changed = m_changed.addSeconds(secondsEach);
            if constexpr (requires { copy.poc_id; })
                copy.guid = copy.poc_id = QString(); // these identify a component of the model
            if constexpr (requires { copy.id; })
                copy.id = QString();
            else
                copy.seq = 0;
            m_tables.add(std::move(copy));
        }
    }

private:
    static constexpr int secondsEach = 200;

    ServerTables &m_tables;
    DateTime m_changed;
};

} // namespace

void SampleData::grow(ServerTables &tables, int rows)
{
    Copies copies(tables, rows);
    copies.add<DB_Facility>(rows / 5);
    copies.add<DB_Patrol_Check_Log>(rows / 5 * 2);
    // The last share takes the remainder: 12 rows become 2, 4 and 6. Sharing one Copies keeps the
    // times increasing across all three kinds.
    copies.add<DB_Maintenance_Record>(rows - rows / 5 * 3);
}

void SampleData::growFacilities(ServerTables &tables, int count)
{
    Copies(tables, count).add<DB_Facility>(count);
}
