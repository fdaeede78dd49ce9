#pragma once

#include "bimkit/records/DB_v2Meta.h"
#include "bimkit/records/J_v2ComponentsExtra.h"
#include "bimkit/records/J_v2componets_min.h"
#include "platform/data/DateTime.h"

#include <memory>

// A component with its details.
struct J_v2componets : J_v2componets_min {
    RECORD(J_v2componets, J_v2componets_min)
    FIELD(DateTime, updated_at);
    FIELD(QString, bimuid);
    FIELD(std::optional<J_v2ComponentsExtra>, V2ComponentsExtra);
    // Filled by the app, not by the server; components can share rows.
    FIELD(std::optional<QList<std::shared_ptr<DB_v2Meta>>>, props);

    J_v2componets() = default;
    explicit J_v2componets(const J_v2componets_min &component); // without `len` and `bestview`
};
