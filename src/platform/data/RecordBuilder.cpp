#include "data/RecordBuilder.h"

#include "data/JsonMarkers.h"

namespace {
std::string folded(std::string_view name)
{
    std::string lower(name);
    for (char &c : lower) {
        if (c >= 'A' && c <= 'Z')
            c += 'a' - 'A';
    }
    return lower;
}
} // namespace

RecordBuilder::RecordBuilder(const char *name, std::shared_ptr<void> (*create)())
{
    m_type.name = QString::fromLatin1(name);
    m_type.create = create;
}

void RecordBuilder::addField(const char *name, size_t offset, const ValueType &type,
                             std::initializer_list<Marker> markers)
{
    FieldInfo field{QString::fromLatin1(name), name, offset, &type, markers};
    if (const JsonName *jsonName = field.marker<JsonName>())
        field.jsonName = jsonName->name;
    m_type.fields.push_back(std::move(field));
}

void RecordBuilder::addComputed(const char *name, const ValueType &type, decltype(ComputedInfo::get) get)
{
    m_type.computed.push_back({name, 0, &type, get});
}

void RecordBuilder::mark(std::initializer_list<Marker> markers) { m_type.m_markers = markers; }

void RecordBuilder::addBase(const RecordType &base, size_t offset)
{
    for (FieldInfo field : base.fields) {
        field.offset += offset;
        m_type.fields.push_back(std::move(field));
    }
    for (ComputedInfo computed : base.computed) {
        computed.offset += offset;
        m_type.computed.push_back(std::move(computed));
    }
}

RecordType RecordBuilder::finish()
{
    for (const FieldInfo &field : m_type.fields) {
        if (field.marker<NeverFromJson>())
            continue;
        m_type.m_byJsonName.try_emplace(field.jsonName, &field);
        m_type.m_byFoldedName.try_emplace(folded(field.jsonName), &field);
    }
    return std::move(m_type);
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
