#pragma once

#include "stock/counting/CountForm.h"
#include "stock/counting/CountStates.h"
#include "storage/queries/db_inter.h"

class inter_DB_Consumable;
struct DB_Consumable_Inventory_Batch;

// The counts of consumables in the latest batch.
class ConsumableCount {
public:
    using Consumable = std::shared_ptr<inter_DB_Consumable>;
    using Record = DB_Consumable_Inventory_Record;

    static CountState StateOf(inter_DB_Consumable &consumable);

    // Opens a row of the page 耗材盤點, either to count it or to show the result.
    static void OnView_Uncompleted_Content(int id); // DB_Consumable::id
    // Saves the result of the form. The records are as they were when it was opened.
    static void Save(const std::shared_ptr<DB_Consumable> &shown, const std::shared_ptr<Record> &record,
                     const CountForm::Answers &answers);

    // Closes the latest batch if everything in it has been counted. Two people may have counted the last
    // consumables at the same time, so that neither of them has closed it. Returns true if it was saved.
    static bool CloseCounted();

private:
    static Consumable asItIs(int id); // null if it was deleted
    static void openForm(const Consumable &consumable);
    static bool close(DB_Consumable_Inventory_Batch &batch); // false if it has ended or has open counts
};
