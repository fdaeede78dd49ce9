/*
 * Prepares a log entry for display: its date, its signed amount and its place.
 */
#include "storage/records/DB_Consumable_Inventory_Log.h"

#include "platform/data/Reflect.h"
#include "storage/records/CatalogueNames.h"

REFLECT(DB_Consumable_Inventory_Log)

DateTime DB_Consumable_Inventory_Log::a_input_date() const
{
    // The first date that is set wins, in this order; sync_time is the last resort.
    for (const DateTime &date : {input_date, pickup_date, check_date}) {
        if (date.year() > 1000)
            return date;
    }
    return sync_time;
}

std::optional<QString> DB_Consumable_Inventory_Log::PP_change_amount() const
{
    const auto change = e_change_id();
    if (!change)
        return {};
    const QString amount = QString::number(change_amount);
    // An amount of 5 becomes "+5" for A and F, "5" for C and "-5" for all others, so a new code
    // gets a minus unless it is added here.
    switch (*change) {
    case enum_change_id::A:
    case enum_change_id::F:
        return '+' + amount;
    case enum_change_id::C:
        return amount;
    default:
        return '-' + amount;
    }
}

QString DB_Consumable_Inventory_Log::PP_location_no() const { return CatalogueNames::location(location_no); }

QString DB_Consumable_Inventory_Log::PP_public_type() const
{
    return public_type != 0 ? "[[私領域]]" : "[[公領域]]";
}
