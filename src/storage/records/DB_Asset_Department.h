#pragma once

#include "DB_TableBase_ast.h"

struct DB_Asset_Department : DB_TableBase_ast {
    RECORD(DB_Asset_Department, DB_TableBase_ast)
    FIELD(int, id, PrimaryKey{});
    FIELD(QString, department_id);
    FIELD(QString, department);
    FIELD(QString, comname);
    FIELD(QString, remark);
    FIELD(DateTime, cdate);
    FIELD(QString, uby);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, Indexed{});
};
