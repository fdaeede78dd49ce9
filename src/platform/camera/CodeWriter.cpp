/*
 * Encodes a text as a QR matrix and copies it to a gray image, with 0 for a dark module and 255
 * for a light one. An exception from the encoder becomes a null image.
 */
#include "platform/camera/CodeWriter.h"

#include <QDebug>
#include <ZXing/BitMatrix.h>
#include <ZXing/MultiFormatWriter.h>

QImage CodeWriter::draw(const QString &text)
{
    constexpr int levelQ = 6; // the library's value for the QR error correction level Q
    try {
        // A size of 0 x 0 asks for the smallest matrix, such as 21 x 21 for a very short text.
        const auto code = ZXing::MultiFormatWriter(ZXing::BarcodeFormat::QRCode)
                              .setMargin(0)
                              .setEccLevel(levelQ)
                              .encode(text.toStdWString(), 0, 0);
        QImage image(code.width(), code.height(), QImage::Format_Grayscale8);
        for (int y = 0; y < code.height(); ++y) {
            for (int x = 0; x < code.width(); ++x)
                image.scanLine(y)[x] = code.get(x, y) ? 0 : 255;
        }
        return image;
    } catch (const std::exception &error) {
        qWarning() << "There is no QR code for this text:" << error.what();
        return {};
    }
}
