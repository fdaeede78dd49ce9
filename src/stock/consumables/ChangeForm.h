#pragma once

#include "shell/forms/Form.h"
#include "stock/consumables/ChangeKind.h"

struct DB_Consumable;

// The form on which consumables are delivered, taken, scrapped or given back.
class ChangeForm : public Form {
public:
    ChangeForm(const ChangeKind &kind, const std::shared_ptr<DB_Consumable> &consumable);

    // What colleagues changed meanwhile, in the background.
    static void fetchNews(std::function<void()> OnComplete = {});

private:
    using Log = DB_Consumable_Inventory_Log;

    void fill(SubPage &page) override;
    void addConsumable(SubPage &page) const;

    // The rows to fill in.
    SubPage::Rows people();
    SubPage::Rows place();

    void save() override;
    DB_Consumable consumableNow() const;

    const ChangeKind m_kind;
    const std::shared_ptr<DB_Consumable> m_consumable; // as its page knows it
    Log m_change;                                      // what was written so far
    bool m_hasTotal = false;
};
