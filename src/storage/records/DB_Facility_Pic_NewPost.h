#pragma once

#include "storage/records/DB_Facility.h"

// A new facility photo, pending in the outbox. This table is always empty.
struct DB_Facility_Pic_NewPost : DB_TableBase_rsc {
    RECORD(DB_Facility_Pic_NewPost, DB_TableBase_rsc)
    MARKERS(NoAutoSync{}, ISubject::of<Self>());

    FIELD(QString, seq, PartOf::of<DB_Facility>());
    FIELD(QString, comid);
    FIELD(QString, ausername);
    FIELD(QString, act); // what to do with the photo
    FIELD(QString, I);   // number of the photo
    FIELD(QByteArray, upload_img);

    QString Subject(Database &database) const;
    QString Summary() const;
};
