#include "storage/views/StockPhotos.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"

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

QList<PhotoSlot> StockPhotos::list(const QString &folder, const QString &name)
{
    if (name.isEmpty())
        return {};
    const QString photo = address(folder, name);
    Debug2::Log(photo);
    return {{1, photo, photo}};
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
    return upload;
}
