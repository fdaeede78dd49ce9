#pragma once

#include "shell/listpages/TabbedList.h"

// The page of the region 耗材盤點, with the consumables of the latest batch.
class PageConsumableStocktaking : public PageBase {
    Q_OBJECT

public:
    // Turns a test of consumables into one of their counts, which only contain copies of some texts.
    static QString Counted(const QString &Test)
    {
        return "prod_id in (select id from DB_Consumable where " + Test + ')';
    }
    // Kept when the page is closed.
    static inline FilterData FData{
        {"prod_id = ?", "product_name LIKE ?", Counted(FilterData::Number("product_id"))}};
    static void ClearFilter() { FData.Clear(); }
    static void Aim(int Area, int ID); // the next page lists this consumable
    static void ChooseLocation(int ID);

    void INIT() override;

private:
    static TabbedList::Rows read(bool isPending, int page, int perPage, int &total);
};
