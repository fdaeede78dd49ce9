#pragma once

#include "platform/data/OrderedMap.h"
#include "storage/database/Database.h"

#include <optional>

// All rows of a small table by key, which is converted to text. They are read at the first use.
template<class Record, auto Key> class LookupTable {
public:
    using Rows = TextMap<std::shared_ptr<Record>>;

    Rows rows()
    {
        if (!m_rows) {
            Rows rows;
            for (const auto &record : Record::I()->template GetItems<Record>())
                rows.insert(QString::number((*record).*Key), record);
            m_rows = rows;
        }
        return *m_rows;
    }
    void drop() { m_rows.reset(); }

private:
    std::optional<Rows> m_rows;
};
