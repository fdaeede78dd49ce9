#pragma once

#include "storage/records/DB_Consumable_Inventory_Log.h"

struct DB_Consumable;

// Changes of a consumable's stock. Whoever makes one reads the consumable anew first, since colleagues change
// it too, and saves it together with the row of the log.
struct Booking {
    using Log = DB_Consumable_Inventory_Log;

    // What the log keeps of the consumable before the change, who makes it, and when.
    static void describe(Log &change, const DB_Consumable &consumable);
    // Also the state and value that follow from it.
    static void setStock(DB_Consumable &consumable, int pieces);

    // A delivery, pick-up, scrapping or return as it was written on a form: both records as they are after
    // it.
    static void book(Log &change, DB_Consumable &consumable);
};
