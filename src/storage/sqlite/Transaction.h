#pragma once

class SQLiteConnection;

// A transaction that is rolled back unless commit() is called:
//
//     Transaction together(DB_TableBase_ast::I()->connection());
//     db_inter::Save(consumable);
//     db_inter::Save(log);
//     together.commit();
// Nested transactions are savepoints of the outer one. Never keep one open across a co_await.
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
