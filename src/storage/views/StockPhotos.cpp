/*
 * Shows, queues and removes the single photo of a stock item, which is a name in the item's row
 * plus pending changes in the outbox. Lists merge both through PhotoSlot::withChanges, while
 * changes go through WaitingPhotos::replace, which gets the address of the photo that the user
 * saw.
 */
#include "storage/views/StockPhotos.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "storage/outbox/PhotoPlaces.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/WaitingPhotos.h"

QString StockPhotos::address(const QString &folder, const QString &name)
{
    // Leading slashes would double the separator that is put before the name below.
    QString path = name;
    while (path.startsWith('/'))
        path.remove(0, 1);
    // Such a name is already a path from the server's root, so it gets no folder.
    if (path.contains("datadisk"))
        return MainSetting::Remote_Server() + path;
    const int community = OAuthController::COMID();
    // For "a.jpg" in "property", community 12 gives "12/property/a.jpg"; community 0 with company
    // 5 gives "company/5/property/a.jpg".
    const QString owner = community ? QString::number(community)
                                    : "company/" + QString::number(OAuthController::AssetCompanyID());
    return MainSetting::Remote_Server() + "datadisk/inventory_file/" + owner + '/' + folder + '/' + path;
}

QList<QList<PhotoSlot>> StockPhotos::list(const QString &folder, const QList<std::pair<int, QString>> &items)
{
    // The keys are read once for the whole folder and grouped by item, so a long list doesn't need
    // a query per item.
    QHash<int, QStringList> waiting;
    for (const QString &key : WaitingPhotos::keys(*DB_TableBase_ast::I(), folder))
        waiting[WaitingPhotos::changeOf(key).record.toInt()].append(key);
    QList<QList<PhotoSlot>> photos;
    for (const auto &[item, name] : items) {
        QList<PhotoSlot> stored;
        // The name is tested rather than the address, which is never empty because it contains the
        // folder.
        if (const QString photo = address(folder, name); !name.isEmpty())
            stored.append({1, photo, photo});
        photos.append(PhotoSlot::withChanges(stored, waiting.value(item), PhotoPlaces::ofStock));
    }
    return photos;
}

// Removes pending changes of the photo. True if the photo must also be removed from the row.
bool StockPhotos::takeBack(const QString &folder, int item, const QString &seen, const QString &name)
{
    const QString removal =
        WaitingPhotos::replace(*DB_TableBase_ast::I(), {folder, QString::number(item)}, seen, NewPhoto());
    PhotoPlaces places(PhotoPlaces::ofStock);
    places.put(1, WaitingPhotos::pictureAt(name));
    // One change has one target, hence [0]. A place above 0 makes remove() clear the name in the
    // row.
    return places.targets({WaitingPhotos::changeOf(removal)})[0].place > 0;
}

void StockPhotos::add(const QString &folder, int item, const QString &seen, const NewPhoto &photo)
{
    DB_Asset_Pic_NewPost upload;
    upload.comid = OAuthController::COMID();
    upload.companyid = OAuthController::AssetCompanyID();
    upload.folder = folder;
    upload.item = item;
    upload.filename = photo.name + ".jpg";
    // Replacing the pending change and saving the upload belong together: an early exit in between
    // must not leave just one of them done.
    Transaction together(DB_TableBase_ast::I()->connection());
    upload.UUID =
        WaitingPhotos::replace(*DB_TableBase_ast::I(), {folder, QString::number(item)}, seen, photo);
    db_inter::Save(upload);
    together.commit();
}
