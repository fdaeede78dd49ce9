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
    type_.name = QString::fromLatin1(name);
    type_.create = create;
}

void RecordBuilder::addField(const char *name, size_t offset, const ValueType &type,
                             std::initializer_list<Marker> markers)
{
    FieldInfo field{QString::fromLatin1(name), name, offset, &type, markers};
    if (const JsonName *jsonName = field.marker<JsonName>())
        field.jsonName = jsonName->name;
    type_.fields.push_back(std::move(field));
}

void RecordBuilder::addComputed(const char *name, const ValueType &type, decltype(ComputedInfo::get) get)
{
    type_.computed.push_back({name, 0, &type, get});
}

void RecordBuilder::mark(std::initializer_list<Marker> markers) { type_.markers_ = markers; }

void RecordBuilder::addBase(const RecordType &base, size_t offset)
{
    for (FieldInfo field : base.fields) {
        field.offset += offset;
        type_.fields.push_back(std::move(field));
    }
    for (ComputedInfo computed : base.computed) {
        computed.offset += offset;
        type_.computed.push_back(std::move(computed));
    }
}

RecordType RecordBuilder::finish()
{
    for (const FieldInfo &field : type_.fields) {
        if (field.marker<NeverFromJson>())
            continue;
        type_.byJsonName_.try_emplace(field.jsonName, &field);
        type_.byFoldedName_.try_emplace(folded(field.jsonName), &field);
    }
    return std::move(type_);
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
    if (const auto exact = byJsonName_.find(name); exact != byJsonName_.end())
        return exact->second;
    const auto similar = byFoldedName_.find(folded(name));
    return similar == byFoldedName_.end() ? nullptr : similar->second;
}
