#pragma once

#include "core/net/BackEndRequest.h"
#include "core/replies/J_ServerResponse.h"
#include "core/signin/Workplace.h"

namespace Tovrin {

// Posts a form to a company back end, and adds the community and company to it. Create a new object for every
// request:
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
    QString RemoteServer; // followed directly by the request point
    QString RequestPoint;

    void AddFile(const QString &field, const QString &path) { BinaryData.append({field, path}); }
    void AddFile(const QString &field, const QString &fileName, const QByteArray &bytes);
    void AddHeader(const QString &name, const QString &value) { ExtraHeader.append({name, value}); }

    // Tries up to three times: see Retries. Sends nothing after another user has signed in.
    // The communicator must outlive the task.
    Task Request();

    std::function<void(float part)> OnUpload; // progress of a large form from 0 to 1
    bool ReadsLater = false;                  // the caller parses a large response itself
    // False if the form would overwrite what others have changed since the server stored it. It is then only
    // repeated after an early error, up to three seconds after the last progress of its upload.
    bool RepeatsLate = true;
    // After a later error, the server lacks a part of the form. The caller may send it again, once it knows
    // that no earlier attempt has arrived, or that nobody has changed its result.
    bool BrokeOff = false;
    bool Success = false;     // a valid response has arrived; with ReadsLater it isn't checked
    bool NoServer = false;    // no connection or no response
    bool HasStatus = false;   // the server has responded, maybe with an error, before the connection was lost
    bool IsTooLarge = false;  // the server refuses forms of this size
    J_ServerResponse JsonOut; // the parsed response
    HttpReplyPtr response;    // the last response with a success status, even if it is invalid
    HttpReplyPtr refusal;     // the response with an error status that refuses what the form contains

private:
    Workplace m_workplace;
};

} // namespace Tovrin
