#pragma once

#include "platform/time/Task.h"

struct DB_NewData;

// What the outbox needs to send records of one class to the server.
class OutboxLine {
public:
    virtual ~OutboxLine() = default;

    // Sends the photos of a record, and saves the names that the server returns in its entry. False if a
    // photo couldn't be sent, so that the record has to wait.
    virtual TaskOf<bool> sendPhotos(const DB_NewData *entry, void *record) = 0;
    // Downloads changes by others, unless the last download is recent and no photos were sent since.
    virtual Task look(bool photosWereSent) = 0;
    // Sends the record. Returns the server's row for it, or null if the server didn't accept it.
    virtual TaskOf<std::shared_ptr<void>> send(const void *record) = 0;
    // Notes that a photo of the record has no free place. The photo stays on this device; the rest of the
    // record is sent.
    virtual void hold(const DB_NewData &entry) = 0;
    virtual void fail() = 0; // reports an error; the other functions report their own
};
