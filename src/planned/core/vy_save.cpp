/*
 * Applies REFLECT once to each type that has a RECORD line in the header, including the two nested
 * in vy_Material.
 */
#include "planned/core/vy_save.h"

#include "platform/data/Reflect.h"

namespace halvor_ui::vy_save {

REFLECT(vy_Vector)
REFLECT(vy_Point)
REFLECT(vy_Proprety)
REFLECT(vy_Mesh)
REFLECT(vy_GeometryObject)
REFLECT(vy_Edge)
REFLECT(vy_Element)
REFLECT(vy_Material)
REFLECT(vy_Material::prop)
REFLECT(vy_Material::PQ)

} // namespace halvor_ui::vy_save
