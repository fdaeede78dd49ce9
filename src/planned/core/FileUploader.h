#pragma once

#include "core/net/BackEndRequest.h"

namespace Tovrin {

// Uploads a picture to the file server and assigns it to a target.
class FileUploader : public BackEndRequest {
public:
    FileUploader(const QString &fpath, qint64 pindex);

    QString URL;
    QString URL2;
    bool Success = false; // both requests succeeded
    QString FPath;
    qint64 PIndex;
    QString ext_type = "";

    Task Request(); // the uploader must outlive it

private:
    Task post(QString url);
};

} // namespace Tovrin
