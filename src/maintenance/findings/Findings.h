#pragma once

#include "storage/queries/DB_Facility_Group.h"

#include <QList>
#include <QSet>

#include <memory>

struct DB_Facility;
struct DB_Patrol_Check_Log;
struct Facility_Pair_Maintenance;
struct Facility_Pair_Patrol;

// Results of one group that a new repair report passes on.
struct Findings {
    Findings(const DB_Facility_Group &Group, const QList<std::shared_ptr<Facility_Pair_Maintenance>> &ticked);
    Findings(const DB_Facility_Group &Group, const QList<std::shared_ptr<Facility_Pair_Patrol>> &ticked);

    DB_Facility_Group group;
    bool isPatrol;
    QList<int> facilities; // DB_Facility::seq, each once
    QStringList names;     // of these, each once
    QString plan;          // what was patrolled
    QList<int> records;    // DB_Maintenance_Record::seq
    QStringList logs;      // DB_Patrol_Check_Log::id

    Findings StillOpen() const; // without those that a report names by now

    // The results of patrols that can be passed on: something is wrong, and no report names it yet, nor one
    // that waits to be sent.
    class Open {
    public:
        Open();
        bool contains(const DB_Patrol_Check_Log &log) const;

    private:
        QSet<QString> m_reported;
    };

private:
    void add(const DB_Facility &facility);

    QList<int> m_owners; // the facility of each record or log
};
