#pragma once

#include "storage/records/DB_Consumable_Inventory_Log.h"

// The four kinds of stock changes and the fields of their forms.
struct ChangeKind {
    using Letter = DB_Consumable_Inventory_Log::enum_change_id;

    Letter letter;
    QString name;  // "[[取貨]]"
    QString right; // required right

    // Labels.
    QString unit;
    QString person;
    QString vendor; // no such field if empty
    QString amount;
    QString remark;

    bool isDelivery() const { return letter == Letter::A; }
    bool asksForPlace() const { return letter == Letter::B; }

    static const QList<ChangeKind> &all();
    static QList<ChangeKind> ofUser(); // the kinds that the user may record in the current community
};
