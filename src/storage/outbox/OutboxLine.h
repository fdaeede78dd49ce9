#pragma once

#include "platform/time/Task.h"

struct DB_NewData;

// The way to the server for records of one class, as far as the outbox needs it.
class OutboxLine {
public:
    virtual ~OutboxLine() = default;

    // Sends the photos that a record names. Each name that the server gives is in its entry then. False if
    // the record has to wait for one.
    virtual TaskOf<bool> sendPhotos(const DB_NewData *entry, void *record) = 0;
    // Fetches what others changed, unless that was done a moment ago and no photos were sent since.
    virtual Task look(bool photosWereSent) = 0;
    // The record itself. Gives the row that the server made of it, or null if it didn't take it.
    virtual TaskOf<std::shared_ptr<void>> send(const void *record) = 0;
    // Others left no place for a photo of the record, which stays here for it. Everything else goes.
    virtual void hold(const DB_NewData &entry, const void *record) = 0;
    virtual void fail() = 0; // tells that a record stays; the others do so themselves
};
