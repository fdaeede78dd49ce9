#pragma once

#include "storage/schema/DB_TableBase.h"

namespace Tovrin {
class ServerCommunicator;
}

// Writes the fields of a record as the back end expects them, such as "EquipmentMainRecord[name]".
struct SyncForm {
    enum Empty { SendEmpty, LeaveOutEmpty }; // for empty fields marked with NoUploadOnEmpty

    static void add(Tovrin::ServerCommunicator &request, const QString &prefix, const DB_TableBase &record,
                    Empty empty);

    // Whether the server accepted the request. An HTML page instead of data means that the sign-in has
    // expired.
    static bool isAccepted(const Tovrin::ServerCommunicator &request);

    // Whether the server refuses what the form contains. After any other error, it may merely be out of
    // order. Web pages are no refusals, because they come from a program in front of the server.
    static bool isRefused(const Tovrin::ServerCommunicator &request);
    // Why it does, as the server says: one line of plain text. Empty if it doesn't say. Never log this text,
    // because it may quote what the user has typed.
    static QString reasonIn(const Tovrin::ServerCommunicator &request);

    // The server's row in the response. Missing fields are empty.
    static std::shared_ptr<DB_TableBase> rowIn(const Tovrin::ServerCommunicator &request,
                                               const RecordType &type);

    static QString date(const DateTime &date) { return date.toString(u"yyyy-MM-dd HH:mm:ssZ"); }
};
