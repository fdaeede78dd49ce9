#pragma once

#include "storage/queries/GroupKey.h"

#include <QStringList>

// Consumables of one product name, type and item.
struct DB_Consumable_Group : GroupKey<DB_Consumable_Group> {
    DB_Consumable_Group(const QString &name, const QString &_type_id, const QString &item_id)
        : GroupKey(name, _type_id, item_id), name(name), _type_id(_type_id), item_id(item_id)
    {}

    QString name;
    QString _type_id;
    QString item_id;

    QStringList Get_Class_Sysname() const; // the names of type and item
};
