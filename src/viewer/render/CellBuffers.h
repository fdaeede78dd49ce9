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
    bool inside(const QMatrix4x4 &toClip) const; // true if at least a part is visible
    // Pieces that look thin at this distance are drawn as boxes, and tiny ones are left out.
    void draw(QOpenGLExtraFunctions &gl, const ViewCamera &camera, float distance) const;

    Layer layer = Layer::Building;
    bool hasPictures = false;
    Box box;

private:
    int endOf(float girth) const; // index after the last piece with at least this thickness
    static void piece(QOpenGLExtraFunctions &gl, int from, int count);

    GLuint m_array = 0;
    GLuint m_buffers[2] = {};
    std::vector<BakedCell::Step> m_steps;
};
