#pragma once

#include "platform/time/Task.h"

#include <QStringList>

#include <exception>
#include <memory>

class ModelIndexDB_V2;

// Fetches details of one kind and caches them.
class DetailRequest {
public:
    enum Kind { Extras, Meshes, Props };
    enum Purpose {
        View,     // for a user who is waiting: fails early
        Download, // waits for a lost connection, and skips components whose details are cached and current
        FirstDownload // as Download, but requests all of them without looking into the cache
    };

    struct Result {
        bool Success = true;
        std::exception_ptr error;       // an error while caching them
        QStringList meshes, properties; // hashes that the components refer to and that aren't cached
    };

    static QString folder(Kind kind);
    // Key of the cached record, which begins with the folder.
    static QString key(Kind kind, const QString &id);

    // `ids` can have at most J_Extensions::BatchSize entries.
    static TaskOf<Result> send(Kind kind, QStringList ids, std::shared_ptr<ModelIndexDB_V2> store,
                               Purpose purpose);
};
