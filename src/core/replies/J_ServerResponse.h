#pragma once

#include "platform/data/Record.h"

#include <boost/json/value.hpp>

namespace Tovrin {

// Base of the company back ends' replies: keeps what the record was read from.
struct J_ServerResponseBase {
    QString source_string;   // JSON
    QByteArray source_array; // BSON
};

// Any reply, until somebody reads it as what it is: J_ServerResponseBase_Convert::To<J_ImageUpload>(reply).
struct J_ServerResponse : J_ServerResponseBase {
    RECORD(J_ServerResponse)
};

// Reads by the rules of the global converter, but raises a std::runtime_error where there is nothing to read.
class J_ServerResponseBase_Convert {
public:
    template<class T> static T To(const QString &json)
    {
        T record;
        populate(json, recordType<T>(), &record);
        record.source_string = json;
        return record;
    }

    template<class T> static T To(const QByteArray &bson)
    {
        T record;
        populate(bson, recordType<T>(), &record);
        record.source_array = bson;
        return record;
    }

    template<class T> static T To(const J_ServerResponseBase &reply)
    {
        return reply.source_string.isEmpty() ? To<T>(reply.source_array) : To<T>(reply.source_string);
    }

    // One row of a table; its first error is raised too.
    static void populate(boost::json::value &&row, const RecordType &type, void *record);

private:
    static void populate(const QString &json, const RecordType &type, void *record);
    static void populate(const QByteArray &bson, const RecordType &type, void *record);
};

} // namespace Tovrin
