#pragma once

#include "bimkit/records/J_v2Property.h"

#include <optional>

// A parameter of a component, as the detail panel lists it.
struct DB_v2Meta {
    RECORD(DB_v2Meta)
    FIELD(QString, hash);
    FIELD(QString, Set);  // number of its group
    FIELD(QString, Name); // its name, or the number of a parameter that the planners defined
    FIELD(QString, Value);
    FIELD(std::optional<J_v2Property::propertyValues>, Data);

    DB_v2Meta() = default;
    explicit DB_v2Meta(const J_v2Property &parameter);
};
