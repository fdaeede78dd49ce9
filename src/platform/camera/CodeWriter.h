#pragma once

#include <QImage>

// Draws QR codes: one pixel a module, black on white, without a margin.
class CodeWriter {
public:
    static QImage draw(const QString &text); // null when it is too long for a code
};
