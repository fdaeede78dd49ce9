#include "storage/views/StockPhotos.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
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

QList<QList<PhotoSlot>> StockPhotos::list(const QString &folder, const QStringList &names)
{
    QHash<QString, QString> waiting;
    for (const QString &key : WaitingPhotos::keys(*DB_TableBase_ast::I(), {folder}))
        waiting.insert(WaitingPhotos::subjectOf(key).value(1), key);
    QList<QList<PhotoSlot>> photos;
    for (const QString &name : names) {
        const QString photo = waiting.value(name, address(folder, name));
        photos.append(name.isEmpty() ? QList<PhotoSlot>() : QList<PhotoSlot>{{1, photo, photo}});
    }
    return photos;
}

DB_Asset_Pic_NewPost StockPhotos::upload(const QString &folder, const QByteArray &file)
{
    DB_Asset_Pic_NewPost upload;
    upload.comid = OAuthController::COMID();
    upload.companyid = OAuthController::AssetCompanyID();
    upload.upload_img = file;
    upload.folder = folder;
    upload.filename =
        QString::fromLatin1(QCryptographicHash::hash(file, QCryptographicHash::Md5).toHex()) + ".jpg";
    upload.UUID = WaitingPhotos::newKey({folder, upload.filename});
    return upload;
}
