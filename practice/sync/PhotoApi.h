#pragma once

#include "BackEnd.h"

class PhotoStore;
class ServerTables;

// Takes the photos that devices send, and shows all there are.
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
