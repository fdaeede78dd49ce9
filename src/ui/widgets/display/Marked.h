#pragma once

#include <QString>

// A text with the marks that may stand beside it.
struct Marked {
    bool QR = false;  // has a QR label
    bool DEL = false; // was deleted
    QString Text = {};
};
