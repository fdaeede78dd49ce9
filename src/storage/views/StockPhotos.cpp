#include "storage/views/StockPhotos.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/views/WaitingPhotos.h"

#include <QCryptographicHash>

QString StockPhotos::address(const QString &folder, const QString &name)
{
    QString path = name;
    while (path.startsWith('/'))
        path.remove(0, 1);
    if (path.contains("datadisk"))
        return MainSetting::Remote_Server() + path;
    const int community = OAuthController::COMID();
    const QString owner = community ? QString::number(community)
                                    : "company/" + QString::number(OAuthController::AssetCompanyID());
    return MainSetting::Remote_Server() + "datadisk/inventory_file/" + owner + '/' + folder + '/' + path;
}

QList<QList<PhotoSlot>> StockPhotos::list(const QString &folder, const QList<std::pair<int, QString>> &items)
{
    QHash<int, QString> waiting;
    for (const QString &key : WaitingPhotos::keys(*DB_TableBase_ast::I(), {folder}))
        waiting.insert(WaitingPhotos::subjectOf(key).value(1).toInt(), key);
    QList<QList<PhotoSlot>> photos;
    for (const auto &[item, name] : items) {
        const QString photo = waiting.value(item, name.isEmpty() ? QString() : address(folder, name));
        photos.append(photo.isEmpty() ? QList<PhotoSlot>() : QList<PhotoSlot>{{1, photo, photo}});
    }
    return photos;
}

QStringList StockPhotos::waiting(const QString &folder, int item)
{
    return WaitingPhotos::keys(*DB_TableBase_ast::I(), {folder, QString::number(item)});
}

void StockPhotos::add(const QString &folder, int item, const QByteArray &file)
{
    DB_Asset_Pic_NewPost upload;
    upload.comid = OAuthController::COMID();
    upload.companyid = OAuthController::AssetCompanyID();
    upload.upload_img = file;
    upload.folder = folder;
    upload.item = item;
    upload.filename =
        QString::fromLatin1(QCryptographicHash::hash(file, QCryptographicHash::Md5).toHex()) + ".jpg";
    upload.UUID = WaitingPhotos::newKey({folder, QString::number(item)});
    db_inter::Save(upload);
}
