#pragma once

#include "viewer/render/BakedCell.h"
#include "viewer/render/Model.h"
#include "viewer/render/Scenery.h"

#include <QQuickFramebufferObject>

// Draws the building. It needs a display with OpenGL, and asks for a frame only when something changed or
// glows.
class ModelView : public QQuickFramebufferObject {
    Q_OBJECT

public:
    explicit ModelView(QQuickItem *parent = nullptr);

    Model model;
    Scenery scenery;

    void setPictures(QList<QImage> pictures); // of the materials: the first has number 1

    void advance();                    // once a frame: shows what changed
    std::function<void()> OnForgotten; // the system took its memory: everything is drawn anew
    bool busy() const;                 // it needs the next frame too

    Renderer *createRenderer() const override;

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    friend class Painter;

    QSize pixels() const; // that are seen, not those of the layout

    std::vector<BakedCell> m_arrived;
    QList<QImage> m_pictures;
    Scenery m_shown;
    bool m_picturesChanged = false;
    float m_phase = 0; // of everything that glows
};
