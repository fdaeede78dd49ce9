#pragma once

#include "settings/UserSetting.h"

// What the asset back end answers to its login, by community.
struct J_Ast_Agent : Tovrin::J_ServerResponseBase {
    RECORD(J_Ast_Agent)
    FIELD(IntMap<QList<UserSetting::AstStaffName>>, staff_names);
    FIELD(IntMap<QList<UserSetting::AstDepartmentName>>, department_names);
};
