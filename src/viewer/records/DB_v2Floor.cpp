/*
 * Turns a level of the model into a floor record by searching its parameters for the elevation and
 * converting this from feet to metres.
 */
#include "viewer/records/DB_v2Floor.h"

#include "bimkit/records/J_v2componets.h"
#include "bimkit/revit/BuiltInParameter.h"
#include "platform/data/Reflect.h"

REFLECT(DB_v2Floor)

static constexpr float metresAFoot = 0.3048f;

std::optional<DB_v2Floor> DB_v2Floor::of(const J_v2componets &level)
{
    if (!level.props)
        return {};
    const auto tellsHeight = [](const std::shared_ptr<DB_v2Meta> &row) {
        return row->Data && row->Data->BuiltInParameter == int(BuiltInParameter::LEVEL_ELEV);
    };
    const auto height = std::ranges::find_if(*level.props, tellsHeight);
    if (height == level.props->end())
        return {};
    bool isNumber = false, hasId = false;
    DB_v2Floor floor;
    floor.guid = level.guid;
    floor.Name = level.name;
    floor.Elevation = (*height)->Data->Value.toFloat(&isNumber) * metresAFoot;
    floor.Bimid = level.bimid.toInt(&hasId);
    // A failed conversion yields 0, which is also a valid elevation, so only the flags reveal bad
    // text. An elevation of "10" is stored as 3.048.
    return isNumber && hasId ? std::optional(floor) : std::nullopt;
}
