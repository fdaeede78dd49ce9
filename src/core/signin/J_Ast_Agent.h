#pragma once

#include "core/settings/UserSetting.h"

// The response to a login at the asset back end, by community.
struct J_Ast_Agent : Tovrin::J_ServerResponseBase {
    using Staff = IntMap<QList<UserSetting::AstStaffName>>;
    using Departments = IntMap<QList<UserSetting::AstDepartmentName>>;

    RECORD(J_Ast_Agent)
    FIELD(std::optional<Staff>, staff_names);
    FIELD(std::optional<Departments>, department_names);
};
