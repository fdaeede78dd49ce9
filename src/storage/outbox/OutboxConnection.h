#pragma once

#include "platform/time/Task.h"

struct DB_NewData;
struct DB_TableBase;

// What the outbox needs to send records of one class to the server.
class OutboxConnection {
public:
    virtual ~OutboxConnection() = default;

    // Sends the photos of a record, and saves the names that the server returns in its entry. False if a
    // photo couldn't be sent, so that the record has to wait.
    virtual TaskOf<bool> sendPhotos(const DB_NewData *entry, DB_TableBase &record) = 0;
    // Downloads changes by others, unless the last download is recent.
    virtual Task pull(bool evenIfRecent = false) = 0;
    // Sends the record. Returns the server's row for it, or null if the server didn't accept it.
    virtual TaskOf<std::shared_ptr<DB_TableBase>> send(const DB_TableBase &record) = 0;
    // Notes that others have filled all places for some photos of the record, to notify the user at the end.
    virtual void noteUnplaced(const DB_NewData &entry) = 0;
    virtual void fail() = 0; // reports an error; the other functions report their own
};
