#pragma once

#include "viewer/render/BakedCell.h"
#include "viewer/render/Model.h"
#include "viewer/render/Scenery.h"

#include <QQuickFramebufferObject>

// Draws the building. Needs a display with OpenGL. Requests a frame only after changes and for animated
// highlights.
class ModelView : public QQuickFramebufferObject {
    Q_OBJECT

public:
    explicit ModelView(QQuickItem *parent = nullptr);

    Model model;
    Scenery scenery;

    void setPictures(QList<QImage> pictures); // pictures of materials; their numbers begin with 1

    void advance(); // call it once a frame to apply changes
    // Called when the graphics memory was lost and everything must be uploaded again.
    std::function<void()> OnForgotten;
    bool busy() const; // true if another frame is needed

    Renderer *createRenderer() const override;

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    friend class Painter;

    QSize pixels() const; // physical size on the screen, not that of the layout

    std::vector<BakedCell> m_arrived;
    QList<QImage> m_pictures;
    Scenery m_shown;
    bool m_picturesChanged = false;
    float m_phase = 0; // phase of the highlights' animation
};
