#pragma once

#include <QString>

// A stored photo of a record, by its place among them.
struct PhotoSlot {
    int I; // counted from 1
    QString thumbnail;
    QString full; // both are addresses
    QString note = {};
};
