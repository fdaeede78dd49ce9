#pragma once

#include "storage/queries/db_inter.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/PhotoSlot.h"

// The single photo of an asset or a consumable: in the folder "property" or "product" of the asset
// management.
struct StockPhotos {
    static QString address(const QString &folder, const QString &name);
    // What the lists show for these, by their keys and the names in their rows: each none or one. A photo
    // that waits is shown from the outbox.
    static QList<QList<PhotoSlot>> list(const QString &folder, const QList<std::pair<int, QString>> &items);

    // Queues a photo. The row names it once the server has it.
    static void add(const QString &folder, int item, const QByteArray &file);

    // Takes the photo out of the row, as that is now, and out of the outbox.
    template<class Item> static void remove(const QString &folder, Item &item, QString Item::*photo)
    {
        const auto database = db_inter::FindTable<Item>();
        const auto now = database->template Find<Item>("id", item.id);
        if (!now)
            return;
        (*now).*photo = "";
        Transaction together(database->connection());
        for (const QString &key : waiting(folder, item.id))
            database->Execute({"delete from \"DB_NewData\" where \"UUID2\" = ?", {key}});
        db_inter::Save(*now);
        together.commit();
        item = *now;
    }

private:
    static QStringList waiting(const QString &folder, int item);
};
