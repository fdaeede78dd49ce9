/*
 * Widens a basic component into a detailed one, resetting its geometry size and view text.
 */
#include "bimkit/records/J_v2componets.h"

#include "platform/data/Reflect.h"

REFLECT(J_v2componets)

J_v2componets::J_v2componets(const J_v2componets_min &component) : J_v2componets_min(component)
{
    len = 0;
    bestview.clear();
}
