#pragma once

#include "platform/data/FieldInfo.h"

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

// The description of a record class: see Record.h.
class RecordType {
public:
    QString name; // without the names of outer classes
    std::vector<FieldInfo> fields;
    std::vector<ComputedInfo> computed;
    std::shared_ptr<void> (*create)() = nullptr;

    RecordType() = default;
    RecordType(RecordType &&) = default;

    // Finds a field by its name. An exact match wins over one that differs in case. Null if there is none.
    const FieldInfo *field(QStringView name) const;
    // Finds a field by its name in JSON in the same way. It is indexed, as it runs for every member that is
    // read.
    const FieldInfo *jsonField(std::string_view name) const;

    // The marker of this type on the class itself, or null.
    template<class T> const T *marker() const { return findMarker<T>(m_markers); }

private:
    friend class RecordBuilder;
    void indexNames();

    Markers m_markers;
    std::unordered_map<std::string_view, const FieldInfo *> m_byJsonName;
    std::unordered_map<std::string, const FieldInfo *> m_byFoldedName;
};
