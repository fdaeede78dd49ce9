#pragma once

#include "core/net/BackEndRequest.h"

namespace Tovrin {

// Posts a form to the component library and stores the bytes of the response.
class TexDownloader : public BackEndRequest {
public:
    explicit TexDownloader(const QString &requestPoint) : RequestPoint(requestPoint) {}

    QString URL() const;
    QString RequestPoint;
    QByteArray DataOut;
    int Errcode = -1; // 0 after a successful response with content

    Task Request(); // the object must outlive the task
};

} // namespace Tovrin
