/*
 * Converts the bestview text into a BestView anew on each call; an empty text gives nullopt
 * without a conversion.
 */
#include "bimkit/records/J_v2componets_min.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "platform/data/Reflect.h"

REFLECT(J_v2componets_min::BestView)
REFLECT(J_v2componets_min)

std::optional<J_v2componets_min::BestView> J_v2componets_min::GetBestView() const
{
    return bestview.isEmpty() ? std::nullopt : J_ServerResponseBase_Convert::ToV2<BestView>(bestview);
}
