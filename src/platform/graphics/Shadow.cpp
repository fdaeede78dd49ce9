/*
 * Draws a blurred rectangle as a small image that is enlarged on the screen. updatePaintNode()
 * converts points to pixels, draw() multiplies a profile of the width with one of the height, and
 * the image is placed so that it extends past the item by the blur, moved down by the drop.
 */
#include "platform/graphics/Shadow.h"

#include "platform/device/Screen.h"

#include <QQuickWindow>
#include <QSGImageNode>

namespace {

constexpr double coarse = 4; // screen pixels for each pixel of the shadow: it is too soft to need more

// The intensity along an axis of a bar from `reach` to `reach + length` after blurring.
std::vector<double> profile(double length, double reach)
{
    std::vector<double> strip(size_t(std::ceil((length + 2 * reach) / coarse)));
    // Gives a Gaussian blur with a standard deviation of half the reach. On a plate much larger
    // than that, the intensity is one half at the edge and about 0.02 at the outer end.
    const double spread = reach / std::sqrt(2.0);
    for (size_t i = 0; i < strip.size(); ++i) {
        // The middle of the sample, measured from the plate's edge. A length of 40 and a reach of
        // 8 give 14 samples, the first at -6.
        const double place = (double(i) + 0.5) * coarse - reach;
        strip[i] = (std::erf(place / spread) - std::erf((place - length) / spread)) / 2;
    }
    return strip;
}

} // namespace

void Shadow::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        update();
}

QImage Shadow::draw(QSizeF plate, double reach) const
{
    const auto columns = profile(plate.width(), reach), rows = profile(plate.height(), reach);
    QImage image(int(columns.size()), int(rows.size()), QImage::Format_ARGB32_Premultiplied);
    for (size_t y = 0; y < rows.size(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(int(y)));
        for (size_t x = 0; x < columns.size(); ++x)
            line[x] =
                qPremultiply(qRgba(8, 22, 32, int(std::lround(255 * m_strength * columns[x] * rows[y]))));
    }
    return image;
}

QSGNode *Shadow::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    auto *node = static_cast<QSGImageNode *>(old);
    if (size().isEmpty()) {
        delete node;
        return nullptr;
    }
    if (!node) {
        node = window()->createImageNode();
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Linear);
    }
    const double reach = m_blur * Screen::point(), drop = m_drop * Screen::point();
    const QImage image = draw(size(), reach);
    node->setTexture(window()->createTextureFromImage(image));
    // Takes the size from the image, because profile() rounds up to whole samples; the plate's own
    // size would squeeze them.
    node->setRect({QPointF(-reach, drop - reach), QSizeF(image.size()) * coarse});
    return node;
}
