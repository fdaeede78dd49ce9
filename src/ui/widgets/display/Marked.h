#pragma once

#include <QString>

// A text with optional marks.
struct Marked {
    bool QR = false;  // has a QR label
    bool DEL = false; // was deleted
    QString Text = {};
};
