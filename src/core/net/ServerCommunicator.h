#pragma once

#include "core/net/BackEndRequest.h"
#include "core/replies/J_ServerResponse.h"
#include "core/signin/Workplace.h"

namespace Tovrin {

// Posts one form to a company back end, the community first. Make a new one for every request:
//
//     ServerCommunicator communicator("v1/equipments/api-get-synctime");
//     communicator.AddPostForm("table", name);
//     co_await communicator.Request();
//     if (communicator.Success)
//         J_ServerResponseBase_Convert::To<J_SyncTime>(communicator.JsonOut) …
class ServerCommunicator : public BackEndRequest {
public:
    explicit ServerCommunicator(const QString &requestPoint);
    ServerCommunicator(const QString &requestPoint, const QString &remoteServer, Workplace workplace = {});

    QString URL() const { return EscapeUri(RemoteServer + RequestPoint); }
    QString RemoteServer; // its routes follow directly
    QString RequestPoint;

    void AddFile(const QString &field, const QString &path) { BinaryData.append({field, path}); }
    void AddFile(const QString &field, const QString &fileName, const QByteArray &bytes);
    void AddHeader(const QString &name, const QString &value) { ExtraHeader.append({name, value}); }

    // Up to three times, until the server answers; once if it keeps silent. Nothing is sent once another
    // person is signed in. The communicator must outlive it.
    Task Request();

    std::function<void(float part)> OnUpload; // how much of a large form the server has
    bool ReadsLater = false;                  // leaves the reading of a large answer to the caller
    bool Success = false;                     // an answer came and could be read
    bool NoServer = false;                    // nobody was there to hear the request, or to answer it
    J_ServerResponse JsonOut;                 // which is it
    HttpReplyPtr response;                    // the last one with a success status, readable or not

private:
    Workplace m_workplace;
};

} // namespace Tovrin
