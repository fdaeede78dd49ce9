/*
 * Searches camera frames for QR codes in the background. scan() attaches a NewestFrame to the
 * camera's sink; its work goes through brightness() and read(), and texts that were found reach
 * the callback on the main thread. The first picture after each start of the camera ends the
 * search.
 */
#include "platform/camera/CodeReader.h"

#include "platform/camera/NewestFrame.h"

#include <QtMultimedia/QVideoFrame>
#define ZX_USE_UTF8
#include <ZXing/ReadBarcode.h>

namespace {

// Returns the brightness of the pixels, which most cameras deliver as a separate plane.
QImage brightness(QVideoFrame frame)
{
    switch (frame.pixelFormat()) {
    case QVideoFrameFormat::Format_YUV420P:
    case QVideoFrameFormat::Format_YUV422P:
    case QVideoFrameFormat::Format_YV12:
    case QVideoFrameFormat::Format_NV12:
    case QVideoFrameFormat::Format_NV21:
    case QVideoFrameFormat::Format_Y8:
        break;
    default:
        return frame.toImage().convertToFormat(QImage::Format_Grayscale8);
    }
    // A null image makes read() return no texts, so a frame that can't be mapped is skipped.
    if (!frame.map(QVideoFrame::ReadOnly))
        return {};
    // The image uses the mapped memory without copying it. This frame on the heap keeps it mapped
    // until the last copy of the image is gone.
    auto *held = new QVideoFrame(frame);
    return {frame.bits(0),
            frame.width(),
            frame.height(),
            frame.bytesPerLine(0),
            QImage::Format_Grayscale8,
            [](void *held) {
                auto *frame = static_cast<QVideoFrame *>(held);
                frame->unmap();
                delete frame;
            },
            held};
}

QStringList read(const QImage &picture)
{
    if (picture.isNull())
        return {};
    // Only QR codes: labels may also have a bar code, and it could be found first.
    const auto kind = ZXing::DecodeHints().setFormats(ZXing::BarcodeFormat::QRCode);
    // The row length is passed too, because rows can be padded, such as 1088 bytes for 1080
    // pixels.
    const ZXing::ImageView view(picture.constBits(), picture.width(), picture.height(),
                                ZXing::ImageFormat::Lum, int(picture.bytesPerLine()));
    QStringList texts;
    for (const ZXing::Result &code : ZXing::ReadBarcodes(view, kind))
        texts << QString::fromStdString(code.text());
    return texts;
}

} // namespace

CodeReader::CodeReader()
{
    camera.onReady.add([this] {
        m_search.reset();
        setStatus(Paused);
    });
}

CodeReader::~CodeReader() = default;

void CodeReader::scan(Told told)
{
    // The work captures only the callback and not this object, because it may still be running
    // after the reader is destroyed.
    m_search = std::make_unique<NewestFrame>(
        camera.sink(), [told = std::move(told)](const QVideoFrame &frame) -> std::function<void()> {
            const QStringList texts = read(brightness(frame));
            if (texts.isEmpty())
                return {};
            return [told, texts] { told(texts); };
        });
    setStatus(Scanning);
}

void CodeReader::stop()
{
    m_search.reset();
    if (m_status == Scanning)
        setStatus(Paused);
}

void CodeReader::setStatus(Status status)
{
    m_status = status;
    onStatusChanged.raise();
}
