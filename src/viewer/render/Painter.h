#pragma once

#include "viewer/render/CellBuffers.h"
#include "viewer/render/ModelView.h"

#include <QOpenGLShaderProgram>

// Draws the building with OpenGL ES 3 in the render thread. Qt creates a new painter after the graphics
// memory was lost.
class Painter : public QQuickFramebufferObject::Renderer, private QOpenGLExtraFunctions {
public:
    ~Painter() override;

protected:
    QOpenGLFramebufferObject *createFramebufferObject(const QSize &) override;
    void synchronize(QQuickFramebufferObject *item) override;
    void render() override;

private:
    struct Seen {
        float distance;
        const CellBuffers *cell;
    };
    using Program = std::unique_ptr<QOpenGLShaderProgram>;

    void start();
    Program build(const char *vertex, const char *fragment, const char *variant = "") const;
    void makeRoom(); // allocates the buffers for a picture of this size
    void uploadStates();
    void uploadPictures();
    void uploadSheet();

    void prepare(QOpenGLShaderProgram &program);
    void drawCells(const std::vector<Seen> &seen, Layer layer);
    void drawCover(const std::vector<Seen> &seen);
    void drawSheet();
    void finish(); // draws edges and ambient occlusion

    Scenery m_scenery;
    QSize m_size, m_ownSize;
    float m_phase = 0;
    QMatrix4x4 m_toClip;

    std::vector<BakedCell> m_arrived;
    std::vector<CellBuffers> m_cells;
    std::vector<PieceState> m_states;
    Model::Change m_change;
    int m_stateRows = 0;
    std::optional<QList<QImage>> m_pictures; // pictures to upload; nullopt if there are none
    qint64 m_sheetKey = 0;

    Program m_plain, m_pictured, m_cover, m_sheet, m_whole;
    GLuint m_stateTexture = 0, m_pictureArray = 0, m_sheetTexture = 0;
    GLuint m_buffer = 0, m_color = 0, m_depth = 0, m_noArray = 0;
};
