#pragma once

#include "platform/graphics/Sprite.h"

#include <QColor>
#include <QImage>
#include <QQuickItem>
#include <QQuickWindow>

// Shows a packaged picture, an icon, a frame of a sheet or a photo. It is scaled to fit the item, keeps its
// aspect ratio and is drawn sharp at any size. Each pixel is multiplied by the colour: white leaves a picture
// unchanged, and icons, which are white, take the colour. With `tintsPhotos: false`, photos keep theirs. With
// `covers`, a photo fills the item and is cropped.
class Picture : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString path READ path WRITE setPath) // "_svg/New_Search"
    Q_PROPERTY(QColor color READ color WRITE setColor)
    Q_PROPERTY(bool covers MEMBER m_covers)
    Q_PROPERTY(bool tintsPhotos MEMBER m_tintsPhotos)

public:
    explicit Picture(QQuickItem *parent = nullptr);

    QString path() const { return m_path; }
    void setPath(const QString &path);
    Sprite sprite() const { return m_sprite; }
    void setSprite(const Sprite &sprite);
    void setPhoto(const QImage &photo);
    QColor color() const { return m_color; }
    void setColor(const QColor &color);
    void setRadius(double radius); // of the corners; only with `covers`

    // Returns what an item of that size shows.
    static QImage draw(const Sprite &sprite, QSize size, const QColor &color);
    static void dropUnused(); // frees cached pictures that aren't shown

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void updatePolish() override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QImage cut() const;
    QQuickWindow::CreateTextureOptions textureOptions() const;
    QSizeF shownSize() const; // the largest size with this aspect ratio that fits into the item

    QString m_path;
    Sprite m_sprite;
    QImage m_photo;
    bool m_covers = false;
    bool m_tintsPhotos = true;
    double m_radius = 0;
    QColor m_color = Qt::white;
    QImage m_image; // as it is shown
    qint64 m_texture = 0;
};
