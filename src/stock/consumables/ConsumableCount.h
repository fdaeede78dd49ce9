#pragma once

#include "stock/counting/CountForm.h"
#include "stock/counting/CountStates.h"
#include "storage/queries/db_inter.h"

class inter_DB_Consumable;

// The counts of consumables in the latest batch.
class ConsumableCount {
public:
    using Consumable = std::shared_ptr<inter_DB_Consumable>;
    using Record = DB_Consumable_Inventory_Record;

    static CountState StateOf(inter_DB_Consumable &consumable);

    // What a line of the page 耗材盤點 stands for: to be counted, or to see what was.
    static void OnView_Uncompleted_Content(int id); // DB_Consumable::id
    // What the form does at its end, with both keys.
    static void Save(int consumableId, int record, const CountForm::Answers &answers);

private:
    static Consumable asItIs(int id); // null if it is gone
    static void openForm(const Consumable &consumable);
    static void closeBatch(const QString &check_no); // with its last open count
};
