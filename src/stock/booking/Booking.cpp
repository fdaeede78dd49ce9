/*
 * Computes what a change does to a supply's stock, value and cost, and fills the log row to match.
 * The order in book matters: the old state is logged first, then the stock is set, then the new
 * state is logged. Nothing is saved here; both records are only altered in memory.
 */
#include "stock/booking/Booking.h"

#include "core/signin/OAuthController.h"
#include "storage/records/DB_Consumable.h"

#include <cmath>
#include <stdexcept>

void Booking::describe(Log &change, const DB_Consumable &supply)
{
    change.prod_id = supply.id;
    change.type_id = supply.type_name; // the log keeps names
    change.item_id = supply.item_name;
    change.system_id = supply.system_id;
    change.product_id = supply.product_id;
    change.product_name = supply.product_name;
    change.specification = supply.specification;
    change.size = supply.size;
    change.unit = supply.unit;
    change.location_no = supply.location_no;
    change.comid = supply.comid;
    change.company_id = supply.company_id;
    // Must be read before setStock overwrites the inventory.
    change.original_amount = supply.inventory;
    change.uby = OAuthController::AutoGetUserFullName();
    change.cdate = DateTime::now();
}

void Booking::setStock(DB_Consumable &supply, int pieces)
{
    using Status = DB_Consumable::enum_inventory_status;
    supply.inventory = pieces;
    supply.inventory_value = supply.cost * pieces;
    // The safety stock itself is already low: with 10, a stock of 11 is normal and 10 is not.
    supply.Set_e_inventory_status(pieces > supply.safety_stock ? Status::正常 : Status::低庫存);
}

void Booking::book(Log &change, DB_Consumable &supply)
{
    describe(change, supply);
    const bool isDelivery = change.e_change_id() == Log::enum_change_id::A;
    const qint64 stock =
        supply.inventory + (isDelivery ? qint64(change.change_amount) : -qint64(change.change_amount));
    // Throws before the supply is touched. 2147483647 pieces plus 1 fit into qint64 but not into
    // int.
    if (stock != int(stock))
        throw std::out_of_range("Nobody has so many pieces");
    const double value = supply.inventory_value + change.total;
    setStock(supply, int(stock));
    if (isDelivery) {
        // A delivery is worth what was paid, and the cost becomes the average: 10 pieces worth 500
        // plus 5 for 400 make 15 worth 900, at 60 each.
        supply.inventory_value = value;
        supply.cost = stock >= 1 ? std::nearbyint(value / double(stock)) : 0;
        change.shortage = change.po_amount - change.change_amount;
    }
    if (change.e_change_id() != Log::enum_change_id::B)
        change.status = isDelivery && change.shortage == 0 ? "正常" : "異常";
    change.new_amount = supply.inventory;
    change.price = std::nearbyint(change.total * 100 / change.change_amount) / 100;
    change.cost = supply.cost;
    change.inventory_value = supply.inventory_value;
}
