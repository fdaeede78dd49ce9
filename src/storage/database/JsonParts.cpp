/*
 * Merges a JSON column that was edited both here and by others, by comparing three versions: the
 * one before the edit, our own and theirs. Lists are merged item by item, and objects, which map
 * places to photos, place by place. A photo that loses its place moves to a free one or waits
 * under a key that starts with a plus sign.
 */
#include "storage/database/JsonParts.h"

#include "platform/data/JsonText.h"

#include <algorithm>

namespace json = boost::json;

static json::value parsed(const QString &column)
{
    return parseJson(column.toUtf8()).value_or(json::value());
}

static json::array itemsOf(const json::value &list)
{
    return list.is_array() ? list.get_array() : json::array();
}

// Starts with their list, removes what we removed and appends what we added. With [1,2] before,
// [2,3] as ours and [1,2,4] as theirs, the result is [2,4,3].
static json::value mergedItems(const json::array &before, const json::array &mine, json::array merged)
{
    const auto has = [](const json::array &list, const json::value &item) {
        return std::ranges::find(list, item) != list.end();
    };
    for (const json::value &item : before) {
        if (const auto gone = std::ranges::find(merged, item); gone != merged.end() && !has(mine, item))
            merged.erase(gone);
    }
    for (const json::value &item : mine) {
        if (!has(before, item) && !has(merged, item))
            merged.push_back(item);
    }
    return merged;
}

static bool isWaiting(const json::key_value_pair &place) { return place.key().starts_with('+'); }

static const json::value empty("");

// A missing place, null and an empty text all count as empty, so that they don't look like a
// change.
static json::value at(const json::value &places, std::string_view place)
{
    const json::value *photo = places.is_object() ? places.get_object().if_contains(place) : nullptr;
    return photo && !photo->is_null() ? *photo : empty;
}

// Our photo only takes its place if others left that place alone. If place 1 had a, we chose b and
// others chose c, then c stays and b is displaced. It moves to place 2 if that is empty; with no
// other place, it is stored as +1.
static json::value mergedPlaces(const json::value &before, const json::object &mine,
                                const json::value &theirs)
{
    json::object merged;
    json::array displaced;
    for (const json::key_value_pair &place : mine) {
        const json::value was = at(before, place.key()),
                          now = place.value().is_null() ? empty : place.value(), is = at(theirs, place.key());
        if (isWaiting(place))
            displaced.push_back(now);
        else
            merged[place.key()] = was == is ? now : is;
        if (!isWaiting(place) && was != is && now != was && now != is && now != empty)
            displaced.push_back(now);
    }
    for (const json::value &photo : displaced) {
        // A photo that already has a place isn't added twice.
        if (std::ranges::any_of(merged, [&](const auto &place) { return place.value() == photo; }))
            continue;
        const auto free = std::ranges::find_if(
            merged, [](const json::key_value_pair &place) { return place.value() == empty; });
        if (free != merged.end())
            free->value() = photo;
        else
            merged['+' + std::to_string(merged.size())] = photo;
    }
    return merged;
}

QString JsonParts::merged(const QString &before, const QString &mine, const QString &theirs)
{
    const json::value earlier = parsed(before), own = parsed(mine), others = parsed(theirs);
    if (own.is_object())
        return QString::fromUtf8(jsonText(mergedPlaces(earlier, own.get_object(), others)));
    if (own.is_array())
        return QString::fromUtf8(jsonText(mergedItems(itemsOf(earlier), own.get_array(), itemsOf(others))));
    // Single values and text that can't be parsed have no parts to merge, so ours is taken whole.
    return mine;
}

bool JsonParts::hasWaiting(const QString &column)
{
    const json::value places = parsed(column);
    return places.is_object() && std::ranges::any_of(places.get_object(), isWaiting);
}

QString JsonParts::withWaiting(const QString &before, const QString &places)
{
    const json::value earlier = parsed(before);
    json::value all = parsed(places);
    if (!earlier.is_object() || !all.is_object())
        return places;
    for (const json::key_value_pair &place : earlier.get_object()) {
        if (isWaiting(place))
            all.get_object()[place.key()] = place.value();
    }
    const QString together = QString::fromUtf8(jsonText(all));
    // The first and third version are equal, so no place counts as changed by others, and only the
    // waiting photos move. With {"1":"a","+1":"b"} before and {"1":""} now, the result is
    // {"1":"b"}.
    return merged(places, together, places);
}
