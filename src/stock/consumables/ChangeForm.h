#pragma once

#include "shell/forms/Form.h"
#include "stock/consumables/ChangeKind.h"

struct DB_Consumable;

// The form for deliveries, pick-ups, scrapping and returns of consumables.
class ChangeForm : public Form {
public:
    ChangeForm(const ChangeKind &kind, const std::shared_ptr<DB_Consumable> &consumable);

    // Downloads changes by others in the background.
    static void fetchNews(std::function<void()> OnComplete = {});

private:
    using Log = DB_Consumable_Inventory_Log;

    void fill(SubPage &page) override;
    void addConsumable(SubPage &page) const;

    // The input rows.
    SubPage::Rows people();
    SubPage::Rows place();

    void save() override;
    DB_Consumable consumableNow() const;

    const ChangeKind m_kind;
    const std::shared_ptr<DB_Consumable> m_consumable; // as shown on the page
    Log m_change;                                      // the user's input
    bool m_hasTotal = false;
};
