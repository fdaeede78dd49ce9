/*
 * Scales a picture up or down so that its longer side becomes MaxSize and its proportions stay.
 * ResizeTexture() goes through the target row by row, maps each pixel back to a position in the
 * source and lets Source compute the colour with the chosen filter. Channels stay floats until
 * they are rounded into the target.
 */
#include "ui/helpers/WelmarUtility.h"

#include <array>

namespace {

using Color = std::array<float, 4>;

// Needs 4 bytes a pixel, because at() and average() step through the raw bytes.
struct Source {
    const QImage image;

    Color at(int x, int y) const
    {
        // Rounding up can lead past the edge: position 9.5 in a width of 10 gives column 10, which
        // is limited to 9. There is no lower limit, so x and y must not be negative.
        const uchar *pixel =
            image.constScanLine(std::min(y, image.height() - 1)) + 4 * std::min(x, image.width() - 1);
        return {float(pixel[0]), float(pixel[1]), float(pixel[2]), float(pixel[3])};
    }

    Color nearest(float u, float v) const { return at(int(std::rint(u)), int(std::rint(v))); }

    Color bilinear(float u, float v) const
    {
        // A position of 2.25 takes 3/4 of column 2 and 1/4 of column 3. At a whole number both
        // columns are the same and du is 0.
        const int left = int(std::floor(u)), right = int(std::ceil(u));
        const int top = int(std::floor(v)), bottom = int(std::ceil(v));
        const float du = u - std::floor(u), dv = v - std::floor(v);
        return blend(blend(at(left, top), at(right, top), du), blend(at(left, bottom), at(right, bottom), du),
                     dv);
    }

    // The average of all source pixels that a target pixel covers.
    Color average(float u, float v, float width, float height) const
    {
        // The window is centred on the position and clipped to the image; its right and bottom
        // ends are exclusive. With a width of 4, u = 8 covers columns 6 to 9, but u = 0 only 0 and
        // 1.
        const int left = std::max(int(std::floor(u - width / 2)), 0);
        const int right = std::min(int(std::ceil(u + width / 2)), image.width());
        const int top = std::max(int(std::floor(v - height / 2)), 0);
        const int bottom = std::min(int(std::ceil(v + height / 2)), image.height());
        // A 32-bit sum could overflow above about 8.4 million pixels.
        std::array<qint64, 4> sum{};
        for (int y = top; y < bottom; ++y) {
            const uchar *pixel = image.constScanLine(y) + 4 * left;
            for (int x = left; x < right; ++x) {
                for (qint64 &channel : sum)
                    channel += *pixel++;
            }
        }
        const auto count = float((right - left) * (bottom - top));
        return {float(sum[0]) / count, float(sum[1]) / count, float(sum[2]) / count, float(sum[3]) / count};
    }

    static Color blend(const Color &from, const Color &to, float way)
    {
        Color color;
        for (size_t i = 0; i < color.size(); ++i)
            color[i] = from[i] + (to[i] - from[i]) * way;
        return color;
    }
};

} // namespace

QImage Welmar::Utility::ResizeTexture(const QImage &pSource, ImageFilterMode pFilterMode, int MaxSize)
{
    // The source is returned in its own format here, whereas a resized picture is RGBA8888.
    if (MaxSize < 1 || pSource.isNull())
        return pSource;
    const Source source{pSource.convertToFormat(QImage::Format_RGBA8888)};
    const auto w = float(pSource.width()), h = float(pSource.height());
    // At least one pixel, also for very long pictures.
    const int shorter = std::max(1, int(std::rint(float(MaxSize) / (std::max(w, h) / std::min(w, h)))));
    // For 4000 x 1000 and a MaxSize of 200, shorter is 50 and the target 200 x 50. Both units are
    // then 20 source pixels.
    QImage target(w > h ? QSize(MaxSize, shorter) : QSize(shorter, MaxSize), QImage::Format_RGBA8888);
    const float unitX = w / float(target.width()), unitY = h / float(target.height());

    for (int y = 0; y < target.height(); ++y) {
        uchar *pixel = target.scanLine(y);
        // Starts at 0 and grows by unitY a row, so it stays below h.
        const float v = float(y) / float(target.height()) * h;
        for (int x = 0; x < target.width(); ++x) {
            const float u = float(x) / float(target.width()) * w;
            const Color color = pFilterMode == ImageFilterMode::Average   ? source.average(u, v, unitX, unitY)
                                : pFilterMode == ImageFilterMode::Biliner ? source.bilinear(u, v)
                                                                          : source.nearest(u, v);
            // The filters only mix byte values, so the rounded result fits into a byte.
            for (const float channel : color)
                *pixel++ = uchar(std::lround(channel));
        }
    }
    return target;
}
