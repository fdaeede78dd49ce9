/*
 * Merges JSON texts in three ways: what changed between `before` and `mine` is applied to
 * `theirs`. The type of `mine` chooses the method: lists are merged by item, and objects by place,
 * where PhotoPlaces decides which place a photo gets. Photos without a place are kept in the same
 * object under keys that start with '+', and the last three functions read, remove and add these
 * keys.
 */
#include "storage/outbox/JsonParts.h"

#include "platform/data/JsonText.h"
#include "storage/outbox/PhotoPlaces.h"

#include <algorithm>

namespace json = boost::json;

static json::value parsed(const QString &column)
{
    // Unreadable text becomes null, just like the JSON null, so the callers treat it as having no
    // parts.
    return parseJson(column.toUtf8()).value_or(json::value());
}

static json::array itemsOf(const json::value &list)
{
    return list.is_array() ? list.get_array() : json::array();
}

// `merged` starts as the list of the others and keeps its order. With before [a, b], mine [a, c]
// and theirs [a, b, d], b is removed and c is appended, which gives [a, d, c]. An edited item
// counts as one removed and one added.
static json::array mergedItems(const json::array &before, const json::array &mine, json::array merged)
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

static bool isUnplaced(const json::key_value_pair &place) { return place.key().starts_with('+'); }

static QString at(const json::value &places, std::string_view place)
{
    const json::value *photo = places.is_object() ? places.get_object().if_contains(place) : nullptr;
    // A missing place and a value that isn't a string both read as empty, so `before` and `theirs`
    // may be of any type here.
    return photo && photo->is_string() ? QString::fromStdString(std::string(photo->get_string())) : "";
}

static json::value mergedPlaces(const json::value &before, const json::value &mine, const json::value &theirs)
{
    std::vector<std::string> names;
    // `mine` must be an object. Its keys define the places and their order, and the result has no
    // other named places.
    for (const json::key_value_pair &place : mine.get_object()) {
        if (!isUnplaced(place))
            names.emplace_back(place.key());
    }
    PhotoPlaces places(int(names.size()));
    QList<PhotoChange> changes;
    for (size_t i = 0; i < names.size(); ++i) {
        // Places count from 1, because 0 stands for no place in the result of targets().
        const int place = int(i) + 1;
        const QString was = at(before, names[i]), now = at(mine, names[i]);
        places.put(place, at(theirs, names[i]));
        // An unchanged place adds no change, so it keeps the photo of the others.
        if (now.isEmpty() && !was.isEmpty())
            changes.append({.place = place, .removes = true, .seen = was});
        else if (now != was)
            changes.append({.place = place, .seen = was, .own = {now}});
    }
    for (const json::key_value_pair &place : mine.get_object()) {
        if (const QString photo = at(mine, place.key()); isUnplaced(place))
            changes.append({.seen = photo, .own = {photo}}); // its original place is taken
    }
    json::object unplaced;
    // A photo with target 0 gets an extra key, numbered on from the named places: with three of
    // them, the first is "+3" and the next "+4". A removal with target 0 is dropped, so the photo
    // that is there now stays.
    for (const auto &[change, place, isThere] : places.targets(changes)) {
        const QString picture = change.own.value(0, "");
        if (place > 0)
            places.put(place, picture);
        else if (!change.removes)
            unplaced['+' + std::to_string(names.size() + unplaced.size())] = picture.toStdString();
    }
    json::object merged;
    for (size_t i = 0; i < names.size(); ++i)
        merged[names[i]] = places.at(int(i) + 1).toStdString();
    merged.insert(unplaced.begin(), unplaced.end());
    return merged;
}

QString JsonParts::merged(const QString &before, const QString &mine, const QString &theirs)
{
    const json::value earlier = parsed(before), own = parsed(mine), others = parsed(theirs);
    // If `before` or `theirs` isn't of the same type as `mine`, it counts as empty. If `mine` is
    // neither an object nor a list, it replaces the text of the others.
    if (own.is_object())
        return QString::fromUtf8(jsonText(mergedPlaces(earlier, own, others)));
    if (own.is_array())
        return QString::fromUtf8(jsonText(mergedItems(itemsOf(earlier), own.get_array(), itemsOf(others))));
    return mine;
}

bool JsonParts::isSame(const QString &a, const QString &b)
{
    // The test for null keeps two different unreadable texts from counting as the same.
    return a == b || (!parsed(a).is_null() && parsed(a) == parsed(b));
}

QStringList JsonParts::unplaced(const QString &column)
{
    const json::value places = parsed(column);
    QStringList photos;
    for (const json::key_value_pair &place : places.is_object() ? places.get_object() : json::object()) {
        if (isUnplaced(place))
            photos.append(at(places, place.key()));
    }
    return photos;
}

QString JsonParts::withoutUnplaced(const QString &column)
{
    // The text must be a JSON object, because as_object() fails on anything else.
    // Merging::withoutUnplaced() makes sure of that by asking unplaced() first.
    const json::value all = parsed(column);
    json::object places;
    for (const json::key_value_pair &place : all.as_object()) {
        if (!isUnplaced(place))
            places.insert(place);
    }
    return QString::fromUtf8(jsonText(places));
}

QString JsonParts::withUnplaced(const QString &before, const QString &places)
{
    const json::value earlier = parsed(before);
    json::value all = parsed(places);
    if (!earlier.is_object() || !all.is_object())
        return places;
    for (const json::key_value_pair &place : earlier.get_object()) {
        if (isUnplaced(place))
            all.get_object()[place.key()] = place.value();
    }
    const QString together = QString::fromUtf8(jsonText(all));
    // `places` is both the earlier version and that of the others, so the named places count as
    // unchanged and the merge only has to find room for the extra photos.
    return merged(places, together, places);
}
