#pragma once

#include "platform/data/Record.h"

#include <boost/json/value.hpp>

namespace Tovrin {

// The base of all responses of the company back ends. Keeps the text or bytes from which the record was read.
struct J_ServerResponseBase {
    QString source_string;   // JSON
    QByteArray source_array; // BSON
};

// A response of unknown type. J_ServerResponseBase_Convert::To<J_ImageUpload>(reply) converts it.
struct J_ServerResponse : J_ServerResponseBase {
    RECORD(J_ServerResponse)
};

// Reads by the rules of the global converter of the same name, but throws a std::runtime_error if there is
// nothing to read.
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

    // Reads a row of a table. Throws at the first error.
    static void populate(boost::json::value &&row, const RecordType &type, void *record);

private:
    static void populate(const QString &json, const RecordType &type, void *record);
    static void populate(const QByteArray &bson, const RecordType &type, void *record);
};

} // namespace Tovrin
