#include "core/replies/Bson.h"

#include "platform/data/DateTime.h"

#include <bson/bson.h>

#include <stdexcept>

namespace json = boost::json;

static json::value document(bson_iter_t &iterator, bool isList);

static json::value value(bson_iter_t &iterator)
{
    const auto inner = [&](bool isList) {
        bson_iter_t entries;
        bson_iter_recurse(&iterator, &entries);
        return document(entries, isList);
    };
    switch (bson_iter_type(&iterator)) {
    case BSON_TYPE_DOCUMENT:
        return inner(false);
    case BSON_TYPE_ARRAY:
        return inner(true);
    case BSON_TYPE_UTF8: {
        uint32_t size = 0;
        const char *text = bson_iter_utf8(&iterator, &size);
        return json::string(text, size);
    }
    case BSON_TYPE_INT32:
    case BSON_TYPE_INT64:
        return bson_iter_as_int64(&iterator);
    case BSON_TYPE_DOUBLE:
        return bson_iter_double(&iterator);
    case BSON_TYPE_BOOL:
        return bson_iter_bool(&iterator);
    case BSON_TYPE_DATE_TIME: {
        const QDateTime time = QDateTime::fromMSecsSinceEpoch(bson_iter_date_time(&iterator), Qt::UTC);
        return json::string(DateTime::fromQDateTime(time).toString().toStdString());
    }
    case BSON_TYPE_OID: {
        char text[25];
        bson_oid_to_string(bson_iter_oid(&iterator), text);
        return json::string(text);
    }
    case BSON_TYPE_BINARY: {
        uint32_t size = 0;
        const uint8_t *bytes = nullptr;
        bson_iter_binary(&iterator, nullptr, &size, &bytes);
        return json::string(QByteArray(reinterpret_cast<const char *>(bytes), size).toBase64().toStdString());
    }
    default:
        return nullptr;
    }
}

static json::value document(bson_iter_t &iterator, bool isList)
{
    if (isList) {
        json::array list;
        while (bson_iter_next(&iterator))
            list.push_back(value(iterator));
        return list;
    }
    json::object object;
    while (bson_iter_next(&iterator))
        object.insert_or_assign(bson_iter_key(&iterator), value(iterator));
    return object;
}

json::value readBson(const QByteArray &bytes)
{
    bson_t bson;
    bson_iter_t iterator;
    const auto *data = reinterpret_cast<const uint8_t *>(bytes.constData());
    if (!bson_init_static(&bson, data, size_t(bytes.size())) ||
        !bson_validate(&bson, BSON_VALIDATE_UTF8, nullptr) || !bson_iter_init(&iterator, &bson))
        throw std::runtime_error("No BSON");
    return document(iterator, false);
}
