#pragma once

#include "core/net/BackEndRequest.h"

namespace Tovrin {

// Posts a form to the component library and keeps the bytes of the answer.
class TexDownloader : public BackEndRequest {
public:
    explicit TexDownloader(const QString &requestPoint) : RequestPoint(requestPoint) {}

    QString URL() const;
    QString RequestPoint;
    QByteArray DataOut;
    int Errcode = -1; // 0 once an answer came

    Task Request(); // the downloader must outlive it
};

} // namespace Tovrin
