#pragma once

#include <QStringList>

// A photo of a record, by its place among them.
struct PhotoSlot {
    int I; // counted from 1
    QString thumbnail;
    QString full; // both are addresses
    QString note = {};
    bool waits = false; // for a place: others filled them all. Its own is behind the last one

    static QString addressAt(const QList<PhotoSlot> &photos, int place); // empty if there is none

    // What is shown of a record with so many places: its stored photos, and in their places what waits on
    // this device, by the keys of the outbox.
    static QList<PhotoSlot> withChanges(QList<PhotoSlot> stored, const QStringList &changes, int count);
};
