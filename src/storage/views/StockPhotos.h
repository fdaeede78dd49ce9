#pragma once

#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/PhotoSlot.h"

// The single photo of an asset or a consumable: in the folder "property" or "product" of the asset
// management.
struct StockPhotos {
    static QString address(const QString &folder, const QString &name);
    // What the lists show for these names, each none or one. A photo that waits is shown from the outbox.
    static QList<QList<PhotoSlot>> list(const QString &folder, const QStringList &names);
    static DB_Asset_Pic_NewPost upload(const QString &folder, const QByteArray &file);

    // Names the photo in its record, and queues its upload if there is one: both or neither. The record is
    // sent whole, so it is read again before: others may have changed it. If it is gone, nothing is saved.
    template<class Item>
    static void change(Item &item, QString Item::*photo, const QString &name,
                       DB_Asset_Pic_NewPost *upload = nullptr)
    {
        const auto database = db_inter::FindTable<Item>();
        const auto now = database->template Find<Item>("id", item.id);
        if (!now)
            return;
        (*now).*photo = name;
        Transaction together(database->connection());
        if (upload)
            db_inter::Save(*upload);
        db_inter::Save(*now);
        together.commit();
        item = *now;
    }
};
