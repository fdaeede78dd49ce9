/*
 * Resizes a picture, by nearest pixel or bilinear, with the target's rows split among threads.
 * ThreadedScale, which Point and Bilinear call, hands the picture to scaled(), which works out the
 * source columns and rows once as Places and shares them read-only with its workers. Each worker
 * builds a row in its own buffer, through blend() in bilinear mode, and copies it into its own
 * range of target rows, so no locking is needed.
 */
#include "planned/core/TextureScale.h"

#include "core/tools/GC.h"

#include <QColorSpace>
#include <QThread>

#include <cstring>
#include <future>

namespace {

constexpr int lanes = 4; // pixels per SIMD step
using Pixels [[gnu::vector_size(4 * lanes)]] = QRgb;
using Numbers [[gnu::vector_size(4 * lanes)]] = qint32;
using Shares [[gnu::vector_size(4 * lanes)]] = float;

// The source positions of the target's pixels along one axis.
struct Places {
    // Index i * span / size, rounded down. With span 4 and size 8, i = 3 gives pixel 1 and weight
    // 0.5. The index stays below span, and the 64-bit span keeps the product from overflowing.
    std::vector<int> pixel;
    std::vector<float> next; // weight of the following pixel

    Places(qint64 span, int size)
    {
        for (int i = 0; i < size; ++i) {
            pixel.push_back(int(i * span / size));
            next.push_back(float(i * span % size) / float(size));
        }
        // The last SIMD step may read past the end.
        pixel.resize(pixel.size() + lanes);
        next.resize(next.size() + lanes);
    }
};

// Access to rows counted from the bottom.
struct Rows {
    const QImage &image;

    const QRgb *operator[](int row) const
    {
        return reinterpret_cast<const QRgb *>(image.constScanLine(image.height() - 1 - row));
    }
};

// Interpolates each pixel from four neighbours.
void blend(const QRgb *below, const QRgb *above, float up, const Places &columns, std::vector<QRgb> &target)
{
    // For 5 columns the buffer has 9 entries, so the steps at 0 and 4 cover them all. The surplus
    // entries read pixel 0 and its neighbour.
    for (size_t x = 0; x + lanes <= target.size(); x += lanes) {
        const int *pixel = &columns.pixel[x];
        const auto pick = [pixel](const QRgb *row) {
            return Pixels{row[pixel[0]], row[pixel[1]], row[pixel[2]], row[pixel[3]]};
        };
        const Pixels corners[] = {pick(below), pick(below + 1), pick(above), pick(above + 1)};
        Shares right;
        std::memcpy(&right, &columns.next[x], sizeof right);
        const Shares both = right * up;

        const auto channel = [&](int shift) {
            const auto value = [shift](const Pixels &pixels) {
                return __builtin_convertvector(Numbers(pixels >> shift & 0xff), Shares);
            };
            // The weights add up to 1: with right 0.5 and up 0.25 they are 0.375, 0.375, 0.125 and
            // 0.125.
            const Shares mean = value(corners[0]) * (1 - right - up + both) +
                                value(corners[1]) * (right - both) + value(corners[2]) * (up - both) +
                                value(corners[3]) * both;
            // The conversion truncates, so 0.5 is added to round to the nearest value.
            return Pixels(__builtin_convertvector(mean + 0.5f, Numbers)) << shift;
        };
        const Pixels blended = channel(0) | channel(8) | channel(16) | channel(24);
        std::memcpy(&target[x], &blended, sizeof blended);
    }
}

QImage scaled(QImage source, QSize size, bool bilinear)
{
    if (source.format() != QImage::Format_RGB32)
        source.convertTo(QImage::Format_ARGB32);
    if (bilinear && std::min(source.width(), source.height()) ==
                        1) // interpolation needs at least two pixels along each axis
        source = scaled(source, source.size().expandedTo({2, 2}), false);
    // The bilinear span is one less than the side, so that pixel + 1 still lies inside the source.
    const int last = bilinear ? 1 : 0;
    const Places columns(source.width() - last, size.width()), rows(source.height() - last, size.height());

    QImage target(size, source.format());
    target.setColorSpace(source.colorSpace());
    // Fetched once before the threads start, because bits() may detach the picture. Rows of 32-bit
    // pixels have no padding, so a row starts at its number times the width.
    auto *pixels = reinterpret_cast<QRgb *>(target.bits());
    const Rows from{source};
    const auto makeRows = [&](int begin, int end) {
        std::vector<QRgb> made(columns.pixel.size());
        for (int y = begin; y < end; ++y) {
            const QRgb *below = from[rows.pixel[y]];
            if (bilinear)
                blend(below, from[rows.pixel[y] + 1], rows.next[y], columns, made);
            else
                std::ranges::transform(columns.pixel, made.begin(), [below](int x) { return below[x]; });
            std::copy_n(made.begin(), size.width(), pixels + qsizetype(size.height() - 1 - y) * size.width());
        }
    };

    const int cores = std::min(QThread::idealThreadCount(), size.height());
    // With 10 rows and 4 cores, three workers take 2 rows each and the caller takes the last 4.
    const int slice = size.height() / cores;
    std::vector<std::future<void>> workers;
    for (int i = 0; i < cores - 1; ++i)
        workers.push_back(std::async(std::launch::async, makeRows, slice * i, slice * (i + 1)));
    makeRows(slice * (cores - 1), size.height());
    // The workers refer to local variables, so they have to finish before the return. get() also
    // passes on their exceptions.
    for (auto &worker : workers)
        worker.get();
    return target;
}

} // namespace

void Tovrin::Utility::TextureScale::ThreadedScale(QImage &texture, int newWidth, int newHeight,
                                                  bool useBilinear, const Done &done)
{
    if (done)
        done(false);
    const QSize size = QSize(newWidth, newHeight).expandedTo({1, 1}); // at least one pixel high and wide
    // A null picture stays null, but `done` still gets both calls.
    if (!texture.isNull())
        texture = scaled(texture, size, useBilinear);
    GC();
    if (done)
        done(true);
}

void Tovrin::Utility::TextureScale::Point(QImage &texture, int width, int height, const Done &done)
{
    ThreadedScale(texture, width, height, false, done);
}

void Tovrin::Utility::TextureScale::Bilinear(QImage &texture, int width, int height, const Done &done)
{
    ThreadedScale(texture, width, height, true, done);
}
