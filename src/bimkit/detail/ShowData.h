#pragma once

#include "bimkit/records/J_v2componets.h"
#include "platform/data/OrderedMap.h"

// A component's parameters as its panel lists them: by the titles of their groups.
class ShowData {
public:
    struct Row {
        QString LeftData, RightData; // a name and its value
    };
    using Groups = TextMap<QList<Row>>;

    static Groups of(const J_v2componets &component);
};
