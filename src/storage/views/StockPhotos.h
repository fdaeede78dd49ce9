#pragma once

#include "storage/queries/db_inter.h"
#include "storage/records/NewPhoto.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/PhotoSlot.h"

// The photo of an asset or a consumable. The server's folders are "property" for assets and "product" for
// consumables.
struct StockPhotos {
    static QString address(const QString &folder, const QString &name);
    // The photos to show for items, which are given by their keys and the photo names in their rows.
    static QList<QList<PhotoSlot>> list(const QString &folder, const QList<std::pair<int, QString>> &items);

    // Queues a photo that replaces the one with the address `seen`. The row gets its name after the upload.
    static void add(const QString &folder, int item, const QString &seen, const NewPhoto &photo);

    // Removes the photo with the address `seen` from the outbox or from the current row.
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
