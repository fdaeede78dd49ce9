#pragma once

#include "storage/database/DB_TableBase_ast.h"

// The photo of an asset or a consumable, which waits in the outbox for its upload. Once the server has it,
// the row names it. Its table stays empty.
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
