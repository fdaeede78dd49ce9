#pragma once

#include <QHash>
#include <QString>

// The number of open repair reports of a facility.
struct OpenReports {
    int Facility = 0; // DB_Facility::seq
    int Count = 0;

    // All facilities with open reports, by the guid of their component in the building model.
    static QHash<QString, OpenReports> ByComponent();
};
