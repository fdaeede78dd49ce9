#pragma once

#include "platform/data/OrderedMap.h"
#include "storage/database/Database.h"

#include <optional>

// Every row of a small table by the text of its key, read at first use.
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
