#pragma once

#include "viewer/render/BakedCell.h"
#include "viewer/render/ViewCamera.h"

#include <QOpenGLExtraFunctions>

// A cell in the memory of the graphics card.
class CellBuffers {
public:
    void upload(QOpenGLExtraFunctions &gl, const BakedCell &cell);
    void free(QOpenGLExtraFunctions &gl);

    bool empty() const { return m_steps.empty(); }
    bool inside(const QMatrix4x4 &toClip) const; // the picture, at least in part
    // Pieces that are thin at this distance are drawn as boxes, and specks not at all.
    void draw(QOpenGLExtraFunctions &gl, const ViewCamera &camera, float distance) const;

    Layer layer = Layer::Building;
    bool hasPictures = false;
    Box box;

private:
    int endOf(float girth) const; // of the pieces at least so thick
    static void piece(QOpenGLExtraFunctions &gl, int from, int count);

    GLuint m_array = 0;
    GLuint m_buffers[2] = {};
    std::vector<BakedCell::Step> m_steps;
};
