#pragma once

#include "stock/counting/CountForm.h"
#include "stock/counting/CountStates.h"
#include "storage/queries/DateTime2.h"
#include "storage/queries/db_inter.h"

class inter_DB_Asset;
struct DB_Asset_Group;

// The counts of assets in a month.
class AssetCount {
public:
    using Assets = db_inter::List<inter_DB_Asset>;

    static CountState StateOf(inter_DB_Asset &asset); // in the month of this view

    // Opens a group of the page 財產盤點 to count its assets. Counted assets can be counted again. `read` is
    // called again when the user returns to the view.
    static void OnView_Uncompleted_Content(const DB_Asset_Group &Group, const std::function<Assets()> &read);
    static CountStates::ByKey StatesOf(const QList<int> &assets, const DateTime2 &month);
    // Shows a count.
    static void OnView_Stocktaking(const std::shared_ptr<inter_DB_Asset> &asset,
                                   const std::shared_ptr<DB_Asset_Inventory_Record> &record,
                                   const std::function<void()> &OnClick_Back);

    // Saves the result of the form for these assets, which are as they were when it was opened.
    static void Save(const db_inter::List<DB_Asset> &CheckList, const DateTime2 &month,
                     const CountForm::Answers &answers);

private:
    static void openForm(const Assets &CheckList);
};
