#pragma once

#include "storage/records/DB_Facility.h"

// A new or deleted photo of a facility, pending in the outbox. The table of this class is always empty.
struct DB_Facility_Pic_NewPost : DB_TableBase_rsc {
    RECORD(DB_Facility_Pic_NewPost, DB_TableBase_rsc)
    MARKERS(NoAutoSync{}, ISubject::of<Self>("[[照片]]"));

    FIELD(QString, seq, PartOf::of<DB_Facility>());
    FIELD(QString, comid);
    FIELD(QString, ausername);
    FIELD(QString, act);           // "add" or "delpic"
    FIELD(QString, I);             // the photo's place, from 1
    FIELD(QByteArray, upload_img); // empty until it is sent: see WaitingPhotos::pathOf()

    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;
};
