#pragma once

#include "platform/graphics/Sprite.h"

#include <QColor>
#include <QImage>
#include <QQuickItem>
#include <QQuickWindow>

// A packaged picture, icon or frame of a sheet, or a photo. It fills its item as far as its proportions allow
// and is drawn sharp at any size. The colour is multiplied with every pixel: white leaves a picture as it is,
// and an icon takes the colour itself. A photo that covers its item is cut to its shape.
class Picture : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString path READ path WRITE setPath) // "_svg/New_Search"
    Q_PROPERTY(QColor color READ color WRITE setColor)
    Q_PROPERTY(bool covers MEMBER m_covers)

public:
    explicit Picture(QQuickItem *parent = nullptr);

    QString path() const { return m_path; }
    void setPath(const QString &path);
    Sprite sprite() const { return m_sprite; }
    void setSprite(const Sprite &sprite);
    void setPhoto(const QImage &photo);
    QColor color() const { return m_color; }
    void setColor(const QColor &color);
    void setRadius(double radius); // of the corners of a photo that covers

    static QImage draw(const Sprite &sprite, QSize size, const QColor &color); // as it shows one
    static void dropUnused(); // what is kept for pictures to come

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void updatePolish() override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QImage cut() const;
    QQuickWindow::CreateTextureOptions textureOptions() const;
    QSizeF shownSize() const; // as large as the item allows

    QString m_path;
    Sprite m_sprite;
    QImage m_photo;
    bool m_covers = false;
    double m_radius = 0;
    QColor m_color = Qt::white;
    QImage m_image; // as it is shown
    qint64 m_texture = 0;
};
