#pragma once

#include "storage/records/DB_Consumable_Inventory_Log.h"

struct DB_Consumable;

// Changes of a consumable's stock, each with its row of the log. Colleagues change the stock as well: whoever
// makes a change reads the consumable anew first, and if theirs is sent before, it is booked again.
struct Booking {
    using Log = DB_Consumable_Inventory_Log;

    // A delivery, pick-up, scrapping or return as it was written on a form, or the pieces that were counted
    // (`new_amount`): both records as they are after it.
    static void book(Log &change, DB_Consumable &consumable);

    // Books it, and saves both. What belongs to it is saved by `others`.
    static void save(Log &change, DB_Consumable &consumable, const std::function<void()> &others = {});

private:
    static void describe(Log &change, const DB_Consumable &consumable);
    static void setStock(DB_Consumable &consumable, qint64 pieces);
};
