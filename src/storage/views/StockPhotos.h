#pragma once

#include "storage/queries/db_inter.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/PhotoSlot.h"

// The single photo of an asset or a consumable: in the folder "property" or "product" of the asset
// management.
struct StockPhotos {
    static QString address(const QString &folder, const QString &name);
    // What the lists show for these, by their keys and the names in their rows.
    static QList<QList<PhotoSlot>> list(const QString &folder, const QList<std::pair<int, QString>> &items);

    // Queues a photo in place of the one with this address. The row names it once the server has it.
    static void add(const QString &folder, int item, const QString &seen, const QByteArray &file);

    // Takes the photo with this address out of the outbox, or out of the row as that is now.
    template<class Item>
    static void remove(const QString &folder, Item &item, QString Item::*photo, const QString &seen)
    {
        const auto database = db_inter::FindTable<Item>();
        const auto now = database->template Find<Item>("id", item.id);
        if (!now)
            return;
        Transaction together(database->connection());
        if (takeBack(folder, item.id, seen, (*now).*photo)) {
            (*now).*photo = "";
            db_inter::Save(*now);
        }
        together.commit();
        item = *now;
    }

private:
    static bool takeBack(const QString &folder, int item, const QString &seen, const QString &name);
};
