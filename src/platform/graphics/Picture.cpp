/*
 * Turns a sprite or a photo into an image for the item and hands it to the scene graph as a
 * texture. The setters store what to show and call polish(). updatePolish() then makes m_image,
 * and update() leads to updatePaintNode(), which creates a new texture only if the image has
 * changed. Small sprite images and whole sheets share one cache, while the last parsed vector file
 * is kept apart from it.
 */
#include "platform/graphics/Picture.h"

#include "platform/graphics/ImageNode.h"

#include <QCache>
#include <QDebug>
#include <QFile>
#include <QPainter>
#include <QSvgRenderer>

namespace {

constexpr int cacheKilobytes = 16 * 1024;
constexpr int largestIcon = 128; // pixels

QString fileOf(const Sprite &sprite) { return ":" + sprite.source.path(); }

// Caches the last parsed file, since an animation draws all its frames from the same sheet.
struct Vector {
    // Empty only while there is no renderer. Names from fileOf() start with a colon, so they never
    // match it and the null renderer isn't used.
    QString file;
    std::unique_ptr<QSvgRenderer> renderer;
} lastVector;

QImage drawVector(const Sprite &sprite, QSize size)
{
    if (const QString name = fileOf(sprite); lastVector.file != name) {
        QFile file(name);
        if (!file.open(QIODevice::ReadOnly))
            return {};
        // Icons use currentColor. In white they can be tinted with the item's colour.
        const QByteArray content = file.readAll().replace("currentColor", "#ffffff");
        lastVector = {name, std::make_unique<QSvgRenderer>(content)};
    }
    QSvgRenderer &renderer = *lastVector.renderer;
    const QRectF box = renderer.viewBoxF();
    // Converts sheet units to those of the view box. With a box 48 wide and a sheet 24 wide, a
    // frame at 12 starts 24 into the box.
    const double unit = box.width() / sprite.sheet.width();
    renderer.setViewBox(QRectF(box.topLeft() + sprite.frame.topLeft() * unit, sprite.frame.size() * unit));
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    renderer.render(&painter);
    // The renderer is kept for the next frame, which computes its position from the whole box.
    renderer.setViewBox(box);
    return image;
}

// Expects premultiplied pixels of 32 bits. The colour isn't premultiplied, so its channels are
// multiplied by its alpha first. No factor exceeds that of alpha, which keeps the result validly
// premultiplied.
void multiply(QImage &image, QColor color)
{
    const int alpha = color.alpha();
    const int red = color.red() * alpha, green = color.green() * alpha, blue = color.blue() * alpha;
    const auto part = [](int channel, int factor) {
        // Adding half the divisor rounds to the nearest value. A channel of 255 with red 128 and
        // alpha 255 gives 255 * 32640 / 65025 = 128.
        return (channel * factor + 255 * 255 / 2) / (255 * 255);
    };
    for (int y = 0; y < image.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x)
            line[x] = qRgba(part(qRed(line[x]), red), part(qGreen(line[x]), green),
                            part(qBlue(line[x]), blue), part(qAlpha(line[x]), alpha * 255));
    }
}

QImage tinted(const QImage &photo, QColor color)
{
    // The result may still share its pixels with the photo. scanLine() in multiply() detaches it,
    // so the photo keeps its colours.
    QImage image = photo.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    multiply(image, color);
    return image;
}

QCache<QString, QImage> &cache()
{
    static QCache<QString, QImage> images(cacheKilobytes);
    return images;
}

QImage cached(const QString &key, const std::function<QImage()> &make)
{
    if (const QImage *known = cache().object(key))
        return *known;
    const QImage image = make();
    // The cost is in kilobytes, plus 1 so that tiny images count too. QCache deletes an entry at
    // once if it exceeds the limit: a sheet of 2048 x 2048 costs 16385 and isn't kept. The local
    // copy is still valid then.
    cache().insert(key, new QImage(image), int(image.sizeInBytes() / 1024) + 1);
    return image;
}

QImage readSheet(const QString &file)
{
    return cached(file, [&] { return QImage(file).convertToFormat(QImage::Format_ARGB32_Premultiplied); });
}

bool isIcon(QSize size) { return std::max(size.width(), size.height()) <= largestIcon; }

// QPainter would distribute even small pictures over several threads and wait for them.
void roundCorners(QImage &image, double radius)
{
    // At most half of each side, so that the four corners don't overlap and no pixel is faded
    // twice.
    const int side = std::min({int(std::ceil(radius)), image.width() / 2, image.height() / 2});
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            // Distance from the pixel's centre to the arc. With radius 4, the pixel at 1, 0 is
            // 0.30 outside, which leaves 50 of 255, and the one at 0, 0 disappears.
            const double outside = std::hypot(radius - x - 0.5, radius - y - 0.5) - radius;
            const int left = int(255 * std::clamp(0.5 - outside, 0.0, 1.0)); // how much of the pixel remains
            for (const int row : {y, image.height() - 1 - y}) {
                auto *line = reinterpret_cast<QRgb *>(image.scanLine(row));
                for (const int column : {x, image.width() - 1 - x}) {
                    const QRgb color = line[column];
                    line[column] = qRgba(qRed(color) * left / 255, qGreen(color) * left / 255,
                                         qBlue(color) * left / 255, qAlpha(color) * left / 255);
                }
            }
        }
    }
}

} // namespace

QImage Picture::draw(const Sprite &sprite, QSize size, const QColor &color)
{
    const QString file = fileOf(sprite);
    const QRect frame = sprite.frame.toRect();
    const auto draw = [&] {
        // Only vectors are drawn at the requested size. A frame of a sheet keeps its own pixels
        // and is scaled by the scene graph. copy() gives it separate memory, so tinting it doesn't
        // change the cached sheet.
        QImage image = file.endsWith(".svg") ? drawVector(sprite, size) : readSheet(file).copy(frame);
        if (color != Qt::white)
            multiply(image, color);
        return image;
    };
    if (!isIcon(size))
        return draw();
    // Lists show the same few icons in every row.
    QString key;
    // QDebug puts the file name in quotes, so this key can't equal that of a sheet, which is the
    // bare name.
    QDebug(&key) << file << frame << size << color.rgba();
    return cached(key, draw);
}

Picture::Picture(QQuickItem *parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

void Picture::setPath(const QString &path)
{
    setSprite(Sprite::at(path).value(0));
    // Set last, because setSprite() clears the path.
    m_path = path;
}

void Picture::setSprite(const Sprite &sprite)
{
    // While a photo is shown, m_sprite is empty, so an equal sprite must still replace the photo.
    if (sprite == m_sprite && m_photo.isNull())
        return;
    m_path.clear();
    m_sprite = sprite;
    m_photo = {};
    setImplicitSize(sprite.size().width(), sprite.size().height());
    polish();
}

void Picture::setPhoto(const QImage &photo)
{
    m_path.clear();
    m_sprite = {};
    m_photo = photo;
    setImplicitSize(photo.width(), photo.height());
    polish();
}

void Picture::setColor(const QColor &color)
{
    if (color == m_color)
        return;
    m_color = color;
    polish();
}

void Picture::setRadius(double radius)
{
    if (std::exchange(m_radius, radius) != radius)
        polish();
}

// Small photos are cropped at their own size and scaled up while they are drawn: enlarging them here would
// slow down lists that scroll.
QImage Picture::cut() const
{
    // Above 1 if the photo is too small for the item. For 100 x 100 in an item of 300 x 150 it is
    // 3: the middle 100 x 50 is cut out, and updatePaintNode() stretches it to the item.
    // updatePolish() rules out empty photos and items, so nothing is divided by zero.
    const double scale = std::max({1.0, width() / m_photo.width(), height() / m_photo.height()});
    const QSize shape = (size() / scale).toSize().expandedTo({1, 1});
    const QSize covering = QSizeF(m_photo.size()).scaled(shape, Qt::KeepAspectRatioByExpanding).toSize();
    const QImage photo =
        scale > 1 ? m_photo : m_photo.scaled(covering, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    const QPoint corner((photo.width() - shape.width()) / 2, (photo.height() - shape.height()) / 2);
    QImage image = photo.copy(QRect(corner, shape)).convertToFormat(QImage::Format_ARGB32_Premultiplied);
    // The corners are enlarged together with the photo, so their radius is reduced before.
    roundCorners(image, m_radius / scale);
    return image;
}

void Picture::dropUnused()
{
    lastVector = {};
    for (const QString &key : cache().keys()) {
        // An image that an item shows shares its pixels with the cache entry, so it isn't detached
        // and stays.
        if (cache().object(key)->isDetached()) // not in use
            cache().remove(key);
    }
}

void Picture::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        polish();
}

QSizeF Picture::shownSize() const
{
    const QSizeF full = m_photo.isNull() ? m_sprite.size() : m_photo.size();
    return full.isEmpty() ? QSizeF(0, 0) : full.scaled(size(), Qt::KeepAspectRatio); // else 0 / 0
}

void Picture::updatePolish()
{
    const QSize size = shownSize().toSize();
    // Nothing is drawn for a fully transparent colour, even if photos aren't tinted.
    if (size.isEmpty() || !m_color.alpha())
        m_image = {};
    else if (m_photo.isNull())
        m_image = draw(m_sprite, size, m_color);
    else if (m_covers)
        m_image = cut();
    else
        m_image = m_color == Qt::white || !m_tintsPhotos ? m_photo : tinted(m_photo, m_color);
    update();
}

QQuickWindow::CreateTextureOptions Picture::textureOptions() const
{
    // Icons share a texture, so that lists can draw them in one batch. Large pictures would fill it up.
    if (isIcon(m_image.size()))
        return QQuickWindow::TextureCanUseAtlas;
    return m_photo.isNull() ? QQuickWindow::CreateTextureOptions() : QQuickWindow::TextureHasMipmaps;
}

QSGNode *Picture::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    if (m_image.isNull()) {
        // The node owns its texture, which is freed with it.
        delete old;
        return nullptr;
    }
    QSGImageNode *node = imageNode(old, window());
    // A new node has no texture, although m_texture may still hold the key of the same image from
    // before. Equal keys mean the same pixels, so moving or resizing alone needs no upload.
    if (!node->texture() || m_texture != m_image.cacheKey())
        node->setTexture(window()->createTextureFromImage(m_image, textureOptions()));
    node->setMipmapFiltering(node->texture()->hasMipmaps() ? QSGTexture::Linear : QSGTexture::None);
    m_texture = m_image.cacheKey();
    const bool isCut = m_covers && !m_photo.isNull();
    // A cut image may be smaller than the item but has its shape, so it fills it. Others are
    // centred at their own aspect ratio.
    const QSizeF shown = isCut ? size() : shownSize();
    node->setRect({QPointF(width() - shown.width(), height() - shown.height()) / 2, shown});
    return node;
}
