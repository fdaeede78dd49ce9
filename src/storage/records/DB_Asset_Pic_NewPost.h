#pragma once

#include "storage/database/DB_TableBase_ast.h"
#include "storage/schema/SyncHooks.h"

// A new photo of an asset or a consumable, pending in the outbox. After the upload, the photo's name is
// stored in the row of the asset or consumable. The table of this class is always empty.
struct DB_Asset_Pic_NewPost : DB_TableBase_ast {
    RECORD(DB_Asset_Pic_NewPost, DB_TableBase_ast)
    MARKERS(NoAutoSync{}, ISubject::of<Self>("[[照片]]"));

    FIELD(int, comid);
    FIELD(int, companyid);
    FIELD(QString, filename);
    FIELD(QString, folder);                 // "property" or "product"
    FIELD(QByteArray, upload_img);          // empty until it is sent: see WaitingPhotos::pathOf()
    FIELD(int, item, PartOf{&Self::Owner}); // DB_Asset::id or DB_Consumable::id

    static const RecordType &Owner(const DB_TableBase &record);
    QString Subject(Database &database) const;
    QString Summary() const;
    QStringList Photos(Database &database) const;
};
