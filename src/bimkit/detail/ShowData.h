#pragma once

#include "bimkit/records/J_v2componets.h"
#include "platform/data/OrderedMap.h"

// The parameters of a component for its panel, grouped by title.
class ShowData {
public:
    struct Row {
        QString LeftData, RightData; // a name and its value
    };
    using Groups = TextMap<QList<Row>>;

    static Groups of(const J_v2componets &component);
};
