#pragma once

#include "practice/Company.h"
#include "practice/sample/Words.h"
#include "practice/sync/PhotoStore.h"
#include "practice/sync/ServerTables.h"

#include <random>

// The tools with which all parts create the sample data. The dates are relative to today, and the rest is the
// same throughout a month.
class Sample {
public:
    Sample(const Company &company, ServerTables &tables, PhotoStore &photos);

    const Company &company;
    const Words words = Words::read();
    ServerTables &tables;
    PhotoStore &photos;
    const DateTime now;
    const DateTime today = now.date();

    // From 0 to sides - 1.
    int dice(int sides) { return int(m_random() % unsigned(sides)); }
    bool chance(int percent) { return dice(100) < percent; }
    template<class List> auto pick(const List &list) { return list[dice(int(list.size()))]; }
    QString name();
    static QString text(const boost::json::value &value); // `value` may also be a number

    // A time within working hours, `days` ago, but not in the future.
    DateTime ago(int days);

    // Adds a row that was last changed at that time.
    template<class T> const T &add(T record, const DateTime &changed)
    {
        if constexpr (requires { record.sync_time; })
            record.sync_time = changed;
        return tables.add(std::move(record));
    }

    // Register pictures, which are drawn when they are requested. photo() returns the name of the new
    // picture.
    QString photo(const QString &folder, const QString &subject);
    void draw(const QString &path, const QString &subject);
    QString digest();
    QString guid();

private:
    std::mt19937 m_random;
    int m_digests = 0;
};

// The parts, ordered by their dependencies.
namespace SampleParts {
void addPeople(Sample &sample);
void addFacilities(Sample &sample);
void addMaintenance(Sample &sample);
void addPatrols(Sample &sample);
void addCounts(Sample &sample);
void addReports(Sample &sample);
void addAssets(Sample &sample);
void addConsumables(Sample &sample);
void addPumpReports(Sample &sample); // one pump gets open and closed reports, another one only a closed one
void addLiftCare(Sample &sample);    // a second monthly schedule without any records
void addNewVendors(Sample &sample);
} // namespace SampleParts
