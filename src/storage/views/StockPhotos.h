#pragma once

#include "storage/queries/db_inter.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/PhotoSlot.h"

// The single photo of an asset or a consumable: in the folder "property" or "product" of the asset
// management.
struct StockPhotos {
    static QString address(const QString &folder, const QString &name);
    static QList<PhotoSlot> list(const QString &folder, const QString &name); // empty without a name
    static DB_Asset_Pic_NewPost upload(const QString &folder, const QByteArray &file);

    // Names the photo in its record, and queues its upload if there is one: both or neither.
    template<class Item>
    static void change(Item &item, QString Item::*photo, const QString &name,
                       DB_Asset_Pic_NewPost *upload = nullptr)
    {
        const QString previous = std::exchange(item.*photo, name);
        try {
            Transaction together(db_inter::FindTable<Item>()->connection());
            if (upload)
                db_inter::Save(*upload);
            db_inter::Save(item);
            together.commit();
        } catch (...) {
            item.*photo = previous;
            throw;
        }
    }
};
