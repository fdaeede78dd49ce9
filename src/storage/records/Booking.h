#pragma once

#include "storage/records/DB_Consumable_Inventory_Log.h"

struct DB_Consumable;

// Changes the stock of a consumable, and adds each change to the log. Other users may change the stock at the
// same time: read the consumable again before booking a change. If the server receives another user's change
// first, the pending change is recalculated from the new stock. If both send at the same moment, the stock
// lacks one of the changes until the next count. This isn't corrected (NotRestored), because the log can't
// tell a lost change from a late one.
struct Booking {
    using Log = DB_Consumable_Inventory_Log;

    // Applies a change to both records without saving them. `change` contains the data of the form: a
    // delivery, pick-up, scrapping or return, or the counted number of pieces (`new_amount`).
    static void book(Log &change, DB_Consumable &consumable);

    // Applies the change, and saves both records as one step (Database::PutStep). `others` saves further
    // records of the same step.
    static void save(Log &change, DB_Consumable &consumable, const std::function<void()> &others = {});

private:
    static void describe(Log &change, const DB_Consumable &consumable);
    static void setStock(DB_Consumable &consumable, qint64 pieces);
};
