#pragma once

#include <QImage>

// Draws QR codes: one pixel a module, black on white, without a margin.
class CodeWriter {
public:
    static QImage draw(const QString &text); // null if the text is too long
};
