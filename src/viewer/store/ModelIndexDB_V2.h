#pragma once

#include "storage/sqlite/SQLiteConnection.h"
#include "viewer/records/J_v2IndexedDB.h"

// The details of a community's components, as the JSON texts that the model server sent. They outlive the
// model: a newer one only makes them old.
class ModelIndexDB_V2 {
public:
    ModelIndexDB_V2() : DBFileName(DBPath()) {}

    static QString DBPath(); // "PropDef" of the current community, made if it's missing
    const QString DBFileName;

    void Open();
    void Close() { m_connection.reset(); }
    bool isOpen() const { return m_connection != nullptr; }

    std::shared_ptr<J_v2IndexedDB> Read(const QString &key); // or null
    bool Exists(const QString &key);
    int Length(const QString &key);     // of its text; 0 if it isn't here
    bool isCurrent(const QString &key); // it is here, and not older than the model
    void Write(const QList<J_v2IndexedDB> &rows);
    int Count();

    int edition() const { return m_edition; }
    // The model is of this state of the server now: what came with another one is old.
    void follow(const QByteArray &state);

private:
    std::unique_ptr<SQLiteConnection> m_connection;
    int m_edition = 0;
};
