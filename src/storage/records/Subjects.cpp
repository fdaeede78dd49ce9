// What people call the things that records are about.
#include "storage/database/Database.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"

static QString facility(Database &database, int seq)
{
    const auto facility = database.Find<DB_Facility>("seq", seq);
    return facility ? facility->name + ' ' + QString::number(seq) : QString();
}

QString DB_Rsc_Equip::Subject(Database &database) const { return facility(database, e_seq); }
