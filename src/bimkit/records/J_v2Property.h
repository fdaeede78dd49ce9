#pragma once

#include "core/replies/J_ServerResponseBase_V2.h"
#include "platform/data/Record.h"

// A parameter with its value. Components with the same parameter and value refer to the same hash.
struct J_v2Property : J_ServerResponseBase_V2 {
    struct propertyValues {
        RECORD(propertyValues)
        FIELD(QString, Name);
        // A negative number, or the number of a parameter that the planners defined.
        FIELD(int, BuiltInParameter);
        FIELD(int, ParameterGroup); // a BuiltInParameterGroup
        FIELD(int, ParameterType);
        FIELD(int, UnitType);
        FIELD(int, DisplayUnitType);
        FIELD(QString, Value);
        FIELD(QString, ValueString); // with its unit, or empty
    };

    RECORD(J_v2Property)
    FIELD(QString, hash);
    FIELD(propertyValues, property);
};
