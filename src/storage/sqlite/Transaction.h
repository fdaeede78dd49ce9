#pragma once

class SQLiteConnection;

// What is done together: all of it is there after commit(), nothing if that isn't reached.
//
//     Transaction together(DB_TableBase_ast::I()->connection());
//     db_inter::Save(consumable);
//     db_inter::Save(log);
//     together.commit();
//
// Inside another one it becomes a part of that. It never stays open across a wait.
class Transaction {
public:
    explicit Transaction(SQLiteConnection &connection);
    ~Transaction();
    Transaction(const Transaction &) = delete;

    void commit();

private:
    SQLiteConnection &m_connection;
    const bool m_isPart;
    bool m_open = true;
};
