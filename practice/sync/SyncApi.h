#pragma once

#include "practice/BackEnd.h"

class RecordType;
class ServerTables;
struct ServerTable;

// The synchronisation API of a back end. It returns the change figures, pages and keys of tables, and
// receives rows.
class SyncApi {
public:
    enum Module { Repairs, Assets };

    SyncApi(BackEnd &backEnd, ServerTables &tables, Module module);

private:
    ServerTable *find(const std::string &name) const;
    ServerTable *asked(Visit &visit) const;

    void compare(Visit &visit) const;
    void sendPage(Visit &visit) const;
    void sendKeys(Visit &visit) const;
    void keepRow(Visit &visit) const;

    ServerTables &m_tables;
    const std::vector<const RecordType *> &m_schemes;
};
