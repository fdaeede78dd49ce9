#pragma once

#include <QStringList>

// A photo of a record, with its place.
struct PhotoSlot {
    int I; // counted from 1
    QString thumbnail;
    QString full; // `thumbnail` and `full` are addresses
    QString note = {};
    bool waits = false; // pending until a place is free; shown after the other photos

    static QString addressAt(const QList<PhotoSlot> &photos, int place); // empty if there is none

    // The photos to show for a record with `count` places: the stored photos with the pending changes of this
    // device, which are given by their keys in the outbox.
    static QList<PhotoSlot> withChanges(QList<PhotoSlot> stored, const QStringList &changes, int count);
};
