#include "storage/records/DB_Rsc_Post.h"

#include "platform/data/Reflect.h"

REFLECT(DB_Rsc_Post)

DB_Rsc_Post::f_typeEnum DB_Rsc_Post::to_t_typeEnum(bool PostAsAdmin, bool behalf, bool public_area,
                                                   int DorelCRM)
{
    if (!PostAsAdmin)
        return f_typeEnum::設備商發佈公領域;
    if (!behalf)
        return f_typeEnum::管理中心;
    if (DorelCRM == 2)
        return public_area ? f_typeEnum::代發CRM客戶公領域 : f_typeEnum::代發CRM客戶私領域;
    return public_area ? f_typeEnum::代發公領域 : f_typeEnum::代發私領域;
}
