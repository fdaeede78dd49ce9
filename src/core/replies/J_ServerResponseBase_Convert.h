#pragma once

#include "platform/data/ValueTypes.h"

#include <QAnyStringView>

// Converts responses to records. Logs and skips invalid members, skips null, and leaves dates that begin with
// "0000" unset.
class J_ServerResponseBase_Convert {
public:
    // Returns nullopt if the text isn't such a record at all.
    template<class T> static std::optional<T> ToV2(QAnyStringView json)
    {
        std::optional<T> record(std::in_place);
        if (!populate(json, valueType<T>(), &*record))
            record.reset();
        return record;
    }

    template<class T> static std::optional<QList<T>> ToV2List(QAnyStringView json)
    {
        return ToV2<QList<T>>(json);
    }

private:
    static bool populate(QAnyStringView json, const ValueType &type, void *value);
};
