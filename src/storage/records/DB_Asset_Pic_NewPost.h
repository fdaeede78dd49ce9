#pragma once

#include "storage/database/DB_TableBase_ast.h"

// An asset photo that waits in the outbox for its upload. Its table stays empty.
struct DB_Asset_Pic_NewPost : DB_TableBase_ast {
    RECORD(DB_Asset_Pic_NewPost, DB_TableBase_ast)
    MARKERS(NoAutoSync{});

    FIELD(int, comid);
    FIELD(int, companyid);
    FIELD(QString, filename);
    FIELD(QString, folder);
    FIELD(QByteArray, upload_img);
};
