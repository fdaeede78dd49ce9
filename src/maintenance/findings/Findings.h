#pragma once

#include "storage/queries/DB_Facility_Group.h"

#include <QList>
#include <QSet>

#include <memory>

struct DB_Facility;
struct DB_Patrol_Check_Log;
struct Facility_Pair_Maintenance;
struct Facility_Pair_Patrol;

// Findings of a group that are forwarded to a new repair report.
struct Findings {
    Findings(const DB_Facility_Group &Group, const QList<std::shared_ptr<Facility_Pair_Maintenance>> &ticked);
    Findings(const DB_Facility_Group &Group, const QList<std::shared_ptr<Facility_Pair_Patrol>> &ticked);

    DB_Facility_Group group;
    bool isPatrol;
    QList<int> facilities; // DB_Facility::seq without duplicates
    QStringList names;     // names of the facilities without duplicates
    QString plan;          // name of the patrol
    QList<int> records;    // DB_Maintenance_Record::seq
    QStringList logs;      // DB_Patrol_Check_Log::id

    Findings StillOpen() const; // without findings that have been forwarded meanwhile

    // The findings of patrols that can be forwarded, because no report refers to them, including pending
    // reports.
    class Open {
    public:
        Open();
        bool contains(const DB_Patrol_Check_Log &log) const;

    private:
        QSet<QString> m_reported;
    };

private:
    void add(const DB_Facility &facility);

    QList<int> m_owners; // facility of each record or log
};
