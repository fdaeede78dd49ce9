#pragma once

#include "stock/supplies/ChangeKind.h"

class SubPage;
struct DB_Consumable;
namespace TessaroUI {
class UIBase;
}

// The form on which consumables are delivered, taken, scrapped or given back.
class ChangeForm : public std::enable_shared_from_this<ChangeForm> {
public:
    static void open(const ChangeKind &kind, const std::shared_ptr<DB_Consumable> &consumable);

    // What colleagues changed meanwhile, in the background.
    static void fetchNews(std::function<void()> OnComplete = {});

private:
    using Log = DB_Consumable_Inventory_Log;

    ChangeForm(const ChangeKind &kind, const std::shared_ptr<DB_Consumable> &consumable);
    void build();
    void addConsumable(SubPage &page) const;

    // The rows to fill in.
    using Rows = QList<TessaroUI::UIBase *>;
    Rows people();
    Rows place();
    TessaroUI::UIBase *choice(const QString &label, bool required, const QStringList &choices,
                              QString Log::*field);
    TessaroUI::UIBase *text(const QString &label, bool required, QString Log::*field);
    TessaroUI::UIBase *pieces(const QString &label, int Log::*field);
    TessaroUI::UIBase *total();

    bool isComplete() const;
    void save();
    DB_Consumable consumableNow() const;

    const ChangeKind m_kind;
    const std::shared_ptr<DB_Consumable> m_consumable; // as its page knows it
    Log m_change;                                      // what was written so far
    bool m_hasTotal = false;
};
