#pragma once

#include "platform/time/Task.h"

#include <QStringList>

#include <exception>
#include <memory>

class ModelIndexDB_V2;

// Fetches details of one kind, and keeps them.
class DetailRequest {
public:
    enum Kind { Extras, Meshes, Props };
    enum Purpose {
        View,    // somebody looks at them: he is told soon if they can't be had
        Download // waits for a line that it lost; components that are here and not old are left out
    };

    struct Result {
        bool Success = true;
        std::exception_ptr error;       // that prevented keeping them
        QStringList meshes, properties; // hashes that the components name, and that aren't here
    };

    static QString folder(Kind kind);
    static QString key(Kind kind, const QString &id); // under which they are kept: it begins with the folder

    // At most J_Extensions::BatchSize of them.
    static TaskOf<Result> send(Kind kind, QStringList ids, std::shared_ptr<ModelIndexDB_V2> store,
                               Purpose purpose);
};
