#pragma once

#include "practice/BackEnd.h"

class PhotoStore;
class ServerTables;

// Receives photos from devices and serves them. Their paths below the portal are:
//
//     rsc/uploads/post/27/THREAD/NAME           reports, replies, their equipment and journals
//     rsc/uploads/maintain-log/NAME, …/patrol/NAME    the name begins with the community
//     rsc/uploads/inventory/27/CAMPAIGN/MD5.jpg
//     rsc/uploads/equip/27/MD/MD5.jpg           facilities
//     datadisk/inventory_file/27/property/NAME  assets; …/product/… consumables, company/3 for the company's
class PhotoApi {
public:
    PhotoApi(const Company &company, Reception &reception, BackEnd &repairs, BackEnd &assets,
             ServerTables &tables, PhotoStore &photos);

    // The folder for photos of a repair report and its replies.
    static QString reportFolder(const std::string &community, const std::string &thread);

    // Stores a photo under the hash of its content, so that repeated uploads create no duplicates. Returns
    // the name.
    static QString keep(PhotoStore &photos, const QString &folder, const QString &fileName,
                        const std::string &bytes);

private:
    void keepReportPhoto(Visit &visit);
    void keepRecordPhotos(Visit &visit, const QString &root);
    void keepCountPhoto(Visit &visit);
    void changeFacilityPhoto(Visit &visit);
    void keepAssetPhoto(Visit &visit);

    void show(Visit &visit) const;
    void showThumbnail(Visit &visit) const;

    const Company &m_company;
    ServerTables &m_tables;
    PhotoStore &m_photos;
};
