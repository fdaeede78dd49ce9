#include "replies/J_User.h"

#include "data/Reflect.h"

REFLECT(J_User)
REFLECT(J_User::J_softwares)
REFLECT(J_User::J_softwares::J_software_functions)
REFLECT(J_User::J_buildings)

J_User::User_State J_User::user_State() const { return user_id > 0 && !account.isEmpty() ? valid : empty; }
