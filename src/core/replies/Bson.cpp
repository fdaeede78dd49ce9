/*
 * Converts BSON bytes to a JSON value. Two functions call each other: document() walks the entries
 * of a list or object, and value() converts one entry and goes back to document() for nested ones.
 * readBson() checks depth and validity first and throws if either fails, so the conversion only
 * meets valid data of limited depth.
 */
#include "core/replies/Bson.h"

#include "platform/data/DateTime.h"
#include "platform/data/JsonText.h"

#include <bson/bson.h>

#include <stdexcept>

namespace json = boost::json;

static json::value document(bson_iter_t &iterator, bool isList);

static json::value value(bson_iter_t &iterator)
{
    // BSON stores a list as a document too, so only the entry's type tells which of the two to
    // build.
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
        // Built with the size, as the text may contain zero bytes.
        return json::string(text, size);
    }
    case BSON_TYPE_INT32:
    case BSON_TYPE_INT64:
        // Widens the 32-bit type, so both give the same kind of JSON number.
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
        // 12 bytes make 24 hex digits, and one more char holds the terminating zero.
        char text[25];
        bson_oid_to_string(bson_iter_oid(&iterator), text);
        return json::string(text);
    }
    case BSON_TYPE_BINARY: {
        uint32_t size = 0;
        const uint8_t *bytes = nullptr;
        bson_iter_binary(&iterator, nullptr, &size, &bytes);
        // JSON has no type for bytes, so they become Base64 text: 3 bytes give 4 characters. The
        // subtype is dropped.
        return json::string(QByteArray(reinterpret_cast<const char *>(bytes), size).toBase64().toStdString());
    }
    default:
        // Types without a case become null instead of being left out, so the later entries of a
        // list keep their positions.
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

// The documents inside an entry: lists, objects, and the variables of a script. Returns false if there are
// none.
static bool enter(const bson_iter_t &entry, bson_iter_t *inner)
{
    // bson_iter_recurse() opens only lists and objects, so the variables of a script need a way of
    // their own. They count as a level, although value() turns the script itself into null.
    if (!BSON_ITER_HOLDS_CODEWSCOPE(&entry))
        return bson_iter_recurse(&entry, inner);
    uint32_t length = 0, size = 0;
    const uint8_t *variables = nullptr;
    bson_iter_codewscope(&entry, &length, &size, &variables);
    return bson_iter_init_from_data(inner, variables, size);
}

// Tells whether documents are nested more than the given number of levels, the outermost included.
// With 2, {a: {}} is within the limit and {a: {b: {}}} is deeper. It stops at the limit, so its
// own recursion is bounded as well; levels must be at least 1.
static bool isDeeper(const bson_iter_t &entries, int levels)
{
    // Walks a copy, so the caller's iterator stays at the start for the conversion.
    bson_iter_t iterator = entries, inner;
    while (bson_iter_next(&iterator)) {
        if (enter(iterator, &inner) && (levels == 1 || isDeeper(inner, levels - 1)))
            return true;
    }
    return false;
}

json::value readBson(const QByteArray &bytes)
{
    // Refers to the bytes without copying them, so they must stay unchanged until the conversion
    // is done.
    bson_t bson;
    bson_iter_t iterator;
    const auto *data = reinterpret_cast<const uint8_t *>(bytes.constData());
    // bson_validate() calls itself for each level, without a limit.
    if (!bson_init_static(&bson, data, size_t(bytes.size())) || !bson_iter_init(&iterator, &bson) ||
        isDeeper(iterator, deepestJson) || !bson_validate(&bson, BSON_VALIDATE_UTF8, nullptr))
        throw std::runtime_error("No BSON");
    return document(iterator, false);
}
