#pragma once

#include "storage/database/DB_TableBase_ast.h"

// A new photo of an asset or a consumable, pending in the outbox. After the upload, its name is stored in the
// row of the asset or consumable. This table is always empty.
struct DB_Asset_Pic_NewPost : DB_TableBase_ast {
    RECORD(DB_Asset_Pic_NewPost, DB_TableBase_ast)
    MARKERS(NoAutoSync{});

    FIELD(int, comid);
    FIELD(int, companyid);
    FIELD(QString, filename);
    FIELD(QString, folder); // "property" or "product"
    FIELD(QByteArray, upload_img);
    FIELD(int, item); // DB_Asset::id or DB_Consumable::id
};
