/*
 * Applies a form's change to a consumable and completes its log row. The caller fills in the kind,
 * amounts and total beforehand, and book derives the rest through describe and setStock. Both
 * records change only in memory, so the caller has to save them.
 */
#include "stock/consumables/Booking.h"

#include "core/signin/OAuthController.h"
#include "storage/records/DB_Consumable.h"

#include <cmath>
#include <stdexcept>

void Booking::describe(Log &change, const DB_Consumable &consumable)
{
    change.prod_id = consumable.id;
    change.type_id = consumable.type_name; // the log keeps names
    change.item_id = consumable.item_name;
    change.system_id = consumable.system_id;
    change.product_id = consumable.product_id;
    change.product_name = consumable.product_name;
    change.specification = consumable.specification;
    change.size = consumable.size;
    change.unit = consumable.unit;
    change.location_no = consumable.location_no;
    change.comid = consumable.comid;
    change.company_id = consumable.company_id;
    change.original_amount = consumable.inventory;
    change.uby = OAuthController::AutoGetUserFullName();
    change.cdate = DateTime::now();
}

void Booking::setStock(DB_Consumable &consumable, int pieces)
{
    using Status = DB_Consumable::enum_inventory_status;
    consumable.inventory = pieces;
    // Values the pieces at the current cost, which suits pick-ups, scrapping and returns; book
    // replaces this value for deliveries.
    consumable.inventory_value = consumable.cost * pieces;
    consumable.Set_e_inventory_status(pieces > consumable.safety_stock ? Status::正常 : Status::低庫存);
}

void Booking::book(Log &change, DB_Consumable &consumable)
{
    describe(change, consumable);
    const bool isDelivery = change.e_change_id() == Log::enum_change_id::A;
    const qint64 stock =
        consumable.inventory + (isDelivery ? qint64(change.change_amount) : -qint64(change.change_amount));
    if (stock != int(stock))
        throw std::out_of_range("Nobody has so many pieces");
    // Taken before setStock, which overwrites the old value.
    const double value = consumable.inventory_value + change.total;
    setStock(consumable, int(stock));
    if (isDelivery) {
        consumable.inventory_value = value;
        // Rounded to a whole number. A stock below 1 has no average, so the cost is 0 and nothing
        // is divided by zero.
        consumable.cost = stock >= 1 ? std::nearbyint(value / double(stock)) : 0;
        change.shortage = change.po_amount - change.change_amount;
    }
    // Kind B keeps its status. A delivery is normal only if it matches the order exactly: 8 of 10
    // pieces leave a shortage of 2.
    if (change.e_change_id() != Log::enum_change_id::B)
        change.status = isDelivery && change.shortage == 0 ? "正常" : "異常";
    change.new_amount = consumable.inventory;
    // Rounds to two decimals: a total of 100 for 3 pieces gives 33.33. The amount must not be 0.
    change.price = std::nearbyint(change.total * 100 / change.change_amount) / 100;
    change.cost = consumable.cost;
    change.inventory_value = consumable.inventory_value;
}
