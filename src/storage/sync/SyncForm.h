#pragma once

#include "platform/data/DateTime.h"
#include "platform/data/RecordType.h"

namespace Tovrin {
class ServerCommunicator;
}

// The fields of a record as a back end reads them: "EquipmentMainRecord[name]" and so on.
struct SyncForm {
    enum Empty { SendEmpty, LeaveOutEmpty }; // of the fields that are marked for it

    static void add(Tovrin::ServerCommunicator &request, const QString &prefix, const RecordType &type,
                    const void *record, Empty empty);

    // Whether the server took what it was sent. A page in place of data comes from a sign-in that is over.
    static bool isAccepted(const Tovrin::ServerCommunicator &request);
    static bool isRefused(const Tovrin::ServerCommunicator &request); // it read the data and said no

    // The row that the server made of it, as its answer tells. What that lacks is empty.
    static std::shared_ptr<void> rowIn(const Tovrin::ServerCommunicator &request, const RecordType &type);

    static QString date(const DateTime &date) { return date.toString(u"yyyy-MM-dd HH:mm:ssZ"); }
};
