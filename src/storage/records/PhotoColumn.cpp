/*
 * Reads and renames photo names inside JSON of several shapes. The constructor parses the column
 * once, names() and rename() both walk it through each(), and text() writes the whole value back,
 * including content that was not touched.
 */
#include "storage/records/PhotoColumn.h"

#include "platform/data/JsonText.h"

namespace json = boost::json;

static QString textOf(const json::value &name)
{
    const json::string &text = name.get_string();
    return QString::fromUtf8(text.data(), qsizetype(text.size()));
}

// Unreadable text becomes a JSON null, in which each() finds no names.
PhotoColumn::PhotoColumn(const QString &column, const char *member)
    : m_json(parseJson(column.toUtf8()).value_or(json::value())), m_member(member)
{}

void PhotoColumn::each(const Visit &visit) const
{
    json::value *photos = &m_json;
    // With a member but no object to hold it, photos is null and nothing is visited.
    if (m_member)
        photos = m_json.is_object() ? m_json.get_object().if_contains(m_member) : nullptr;
    const auto visitName = [&](json::value *name) {
        if (name && name->is_string())
            visit(*name);
    };
    if (photos && photos->is_array()) {
        // List entries may be mixed: in ["a", {"name": "b"}] both a and b are visited. Entries
        // without a text name are skipped.
        for (json::value &photo : photos->get_array())
            visitName(photo.is_object() ? photo.get_object().if_contains("name") : &photo);
    } else if (photos && photos->is_object()) {
        for (auto &&[slot, photo] : photos->get_object())
            visitName(&photo);
    }
}

QStringList PhotoColumn::names() const
{
    QStringList names;
    each([&](const json::value &name) { names.append(textOf(name)); });
    return names;
}

void PhotoColumn::rename(const QString &from, const QString &to)
{
    // Every entry with this name is changed, so duplicates are renamed together.
    each([&](json::value &name) {
        if (textOf(name) == from)
            name = to.toStdString();
    });
    // Only a list at the top level can lose entries. In an object, or below a member, the entry
    // stays with an empty name.
    if (!to.isEmpty() || m_member || !m_json.is_array())
        return;
    json::array &photos = m_json.get_array();
    for (auto photo = photos.begin(); photo != photos.end();) {
        const json::value *name = photo->is_object() ? photo->get_object().if_contains("name") : nullptr;
        // erase() returns the element after the erased one, so the iterator moves on by itself
        // only if nothing was erased.
        photo = name && name->is_string() && name->get_string().empty() ? photos.erase(photo) : photo + 1;
    }
}

QString PhotoColumn::text() const { return QString::fromUtf8(jsonText(m_json)); }
