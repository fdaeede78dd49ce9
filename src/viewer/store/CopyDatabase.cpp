#include "viewer/store/CopyDatabase.h"

#include "storage/database/DamagedFile.h"

#include <QFile>

std::unique_ptr<SQLiteConnection> openCopy(const QString &path,
                                           std::initializer_list<const RecordType *> tables)
{
    const auto open = [&] {
        auto connection = std::make_unique<SQLiteConnection>(path);
        connection->Execute("pragma synchronous = normal");
        connection->Execute(
            "pragma mmap_size = 0"); // for the few pages of a look-up it costs more than it saves
        for (const RecordType *table : tables)
            connection->CreateTable(*table);
        return connection;
    };
    try {
        return open();
    } catch (const SQLiteException &error) {
        if (!DamagedFile::isCauseOf(error))
            throw;
    }
    for (const char *part : {"", "-wal", "-shm"})
        QFile::remove(path + part);
    return open();
}
