#pragma once

#include "storage/records/DB_Consumable_Inventory_Log.h"

// The four changes of a stock that people write on a form, and what each form asks for.
struct ChangeKind {
    using Letter = DB_Consumable_Inventory_Log::enum_change_id;

    Letter letter;
    QString name;  // "[[取貨]]"
    QString right; // which the user needs

    // Labels.
    QString unit;
    QString person;
    QString vendor; // isn't asked for if it is empty
    QString amount;
    QString remark;

    bool isDelivery() const { return letter == Letter::A; }
    bool asksForPlace() const { return letter == Letter::B; }

    static const QList<ChangeKind> &all();
    static QList<ChangeKind> ofUser(); // in the current community
};
