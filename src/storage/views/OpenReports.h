#pragma once

#include <QHash>
#include <QString>

// How many repair reports of a facility aren't closed yet.
struct OpenReports {
    int Facility = 0; // DB_Facility::seq
    int Count = 0;

    // All there are, by the guid of the component that the facility is in the building model.
    static QHash<QString, OpenReports> ByComponent();
};
