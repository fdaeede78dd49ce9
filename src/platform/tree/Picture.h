#pragma once

#include "device/Sprite.h"

#include <QColor>
#include <QImage>
#include <QQuickItem>

// A packaged picture, icon or frame of a sheet. It fills its item as far as its proportions allow and is
// drawn sharp at any size. The colour is multiplied with every pixel: white leaves a picture as it is, and an
// icon takes the colour itself.
class Picture : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString path READ path WRITE setPath) // "_svg/New_Search"
    Q_PROPERTY(QColor color READ color WRITE setColor)

public:
    explicit Picture(QQuickItem *parent = nullptr);

    QString path() const { return m_path; }
    void setPath(const QString &path);
    Sprite sprite() const { return m_sprite; }
    void setSprite(const Sprite &sprite);
    QColor color() const { return m_color; }
    void setColor(const QColor &color);

    static void dropUnused(); // what is kept for pictures to come

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void updatePolish() override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QString m_path;
    Sprite m_sprite;
    QColor m_color = Qt::white;
    QImage m_image; // as it is shown
};
