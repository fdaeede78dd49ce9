/*
 * Assembles a RecordType step by step. The order of calls becomes the order of the fields, so a
 * class's own fields must be added before addBase(). finish() comes last and gives the result
 * away.
 */
#include "platform/data/RecordBuilder.h"

#include "platform/data/JsonMarkers.h"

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

// Replaces markers set earlier.
void RecordBuilder::mark(std::initializer_list<Marker> markers) { m_type.m_markers = markers; }

void RecordBuilder::addBase(const RecordType &base, size_t offset)
{
    // Works on copies, as offsets differ in the derived class: a field at 8 in a base at 16 is at
    // 24.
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
    // The index points into `fields`. Moving the vector keeps its elements in place, but adding a
    // field afterwards could move them.
    m_type.indexNames();
    return std::move(m_type);
}
