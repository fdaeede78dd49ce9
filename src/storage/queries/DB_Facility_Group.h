#pragma once

#include "storage/queries/GroupKey.h"

#include <QStringList>

// Facilities of one name, class and system.
struct DB_Facility_Group : GroupKey<DB_Facility_Group> {
    DB_Facility_Group(const QString &name, const QString &_class, const QString &sysname)
        : GroupKey(name, _class, sysname), name(name), _class(_class), sysname(sysname)
    {}

    QString name;
    QString _class;
    QString sysname;
    QString patrol; // set by the patrol lists

    QStringList Get_Class_Sysname() const; // the names of class and system
};
