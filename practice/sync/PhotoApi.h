#pragma once

#include "practice/BackEnd.h"

class PhotoStore;
class ServerTables;

// Takes the photos that devices send, and shows all there are. They lie below the portal:
//
//     rsc/uploads/post/27/THREAD/NAME           reports, replies, their equipment and journals
//     rsc/uploads/maintain-log/NAME, …/patrol/NAME    the name begins with the community
//     rsc/uploads/inventory/27/CAMPAIGN/MD5.jpg
//     rsc/uploads/equip/27/MD/MD5.jpg           facilities
//     datadisk/inventory_file/27/property/NAME  assets; …/product/… consumables, company/3 for the company's
class PhotoApi {
public:
    PhotoApi(Reception &reception, BackEnd &repairs, BackEnd &assets, ServerTables &tables,
             PhotoStore &photos);

    // Where the photos of a repair report are, its replies' as well.
    static QString reportFolder(const std::string &community, const std::string &thread);

    // Keeps it under the digest of its bytes, so that one sent twice is there once. Returns the name.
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

    ServerTables &m_tables;
    PhotoStore &m_photos;
};
