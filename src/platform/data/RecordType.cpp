/*
 * Finds the fields of a record class by name, preferring an exact match to one that differs in
 * case. field() searches the list twice, while jsonField() uses two hash maps that indexNames()
 * fills beforehand.
 */
#include "platform/data/RecordType.h"

#include "platform/data/JsonMarkers.h"

// Changes only ASCII letters, regardless of the locale.
static std::string folded(std::string_view name)
{
    std::string lower(name);
    for (char &c : lower) {
        if (c >= 'A' && c <= 'Z')
            c += 'a' - 'A';
    }
    return lower;
}

void RecordType::indexNames()
{
    for (const FieldInfo &field : fields) {
        if (field.marker<NeverFromJson>())
            continue;
        // The first field of a name wins, so a class's own field hides one of its base, which
        // comes later in the list.
        m_byJsonName.try_emplace(field.jsonName, &field);
        m_byFoldedName.try_emplace(folded(field.jsonName), &field);
    }
}

const FieldInfo *RecordType::field(QStringView name) const
{
    for (const Qt::CaseSensitivity cs : {Qt::CaseSensitive, Qt::CaseInsensitive}) {
        for (const FieldInfo &field : fields) {
            if (name.compare(field.name, cs) == 0)
                return &field;
        }
    }
    return nullptr;
}

const FieldInfo *RecordType::jsonField(std::string_view name) const
{
    if (const auto exact = m_byJsonName.find(name); exact != m_byJsonName.end())
        return exact->second;
    const auto similar = m_byFoldedName.find(folded(name));
    return similar == m_byFoldedName.end() ? nullptr : similar->second;
}
