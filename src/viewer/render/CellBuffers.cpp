/*
 * Holds a baked cell in buffers of the graphics card, tests whether it is in view and draws it
 * with at most two calls. upload() creates the buffers once and refills them on later calls.
 * draw() relies on the index order made by Model::bake(): full meshes by falling girth, then their
 * boxes in the same order. Thus each level of detail is one continuous range. The methods that
 * take gl need the context in which the buffers were created to be current.
 */
#include "viewer/render/CellBuffers.h"

using Vertex = BakedCell::Vertex;

// With a buffer bound, OpenGL reads these pointer arguments as byte offsets into it.
static const void *offset(size_t bytes) { return reinterpret_cast<const void *>(bytes); }

void CellBuffers::upload(QOpenGLExtraFunctions &gl, const BakedCell &cell)
{
    if (!m_array) {
        gl.glGenVertexArrays(1, &m_array);
        gl.glGenBuffers(2, m_buffers);
    }
    layer = cell.layer;
    hasPictures = cell.hasPictures;
    box = cell.box;
    m_steps = cell.steps;
    gl.glBindVertexArray(m_array);
    gl.glBindBuffer(GL_ARRAY_BUFFER, m_buffers[0]);
    gl.glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(cell.vertices.size() * sizeof(Vertex)), cell.vertices.data(),
                    GL_STATIC_DRAW);
    // The vertex array remembers this binding, so it must be bound first, and draw() needs to bind
    // nothing else.
    gl.glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_buffers[1]);
    gl.glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(cell.indices.size() * sizeof(quint32)),
                    cell.indices.data(), GL_STATIC_DRAW);
    for (GLuint attribute = 0; attribute < 5; ++attribute)
        gl.glEnableVertexAttribArray(attribute);
    constexpr GLsizei stride = sizeof(Vertex);
    gl.glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, stride, offset(offsetof(Vertex, at)));
    // The fourth byte is the picture, which follows the normal in Vertex. Without normalization,
    // the shader receives its number unchanged.
    gl.glVertexAttribPointer(1, 4, GL_BYTE, GL_FALSE, stride, offset(offsetof(Vertex, normal)));
    gl.glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride, offset(offsetof(Vertex, color)));
    gl.glVertexAttribIPointer(3, 1, GL_UNSIGNED_INT, stride, offset(offsetof(Vertex, slot)));
    gl.glVertexAttribPointer(4, 2, GL_HALF_FLOAT, GL_FALSE, stride, offset(offsetof(Vertex, uv)));
    gl.glBindVertexArray(0);
    gl.glBindBuffer(GL_ARRAY_BUFFER, 0);
}

void CellBuffers::free(QOpenGLExtraFunctions &gl)
{
    if (!m_array)
        return;
    gl.glDeleteVertexArrays(1, &m_array);
    gl.glDeleteBuffers(2, m_buffers);
}

bool CellBuffers::inside(const QMatrix4x4 &toClip) const
{
    const QVector4D w = toClip.row(3);
    for (int side = 0; side < 6; ++side) {
        // A point is in view if w + row and w - row are not negative for x, y and z, which gives
        // six planes.
        const QVector4D row = toClip.row(side / 2), plane = side % 2 ? w + row : w - row;
        const QVector4D farthest(plane.x() > 0 ? box.max.x() : box.min.x(),
                                 plane.y() > 0 ? box.max.y() : box.min.y(),
                                 plane.z() > 0 ? box.max.z() : box.min.z(), 1);
        // If even the corner farthest along the plane's normal is outside, so is the whole box. A
        // box near a corner of the view can pass without being visible, which only costs a
        // needless draw.
        if (QVector4D::dotProduct(plane, farthest) < 0)
            return false;
    }
    return true;
}

int CellBuffers::endOf(float girth) const
{
    // The search requires steps sorted by falling girth. Girths of 3, 1 and 0.2 with a limit of 1
    // give 2.
    const auto end = std::ranges::partition_point(m_steps, [=](auto &step) { return step.girth >= girth; });
    return int(end - m_steps.begin());
}

void CellBuffers::piece(QOpenGLExtraFunctions &gl, int from, int count)
{
    if (count > 0)
        gl.glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT, offset(size_t(from) * sizeof(quint32)));
}

void CellBuffers::draw(QOpenGLExtraFunctions &gl, const ViewCamera &camera, float distance) const
{
    constexpr float boxPixels = 4, speckPixels = 0.3f;
    constexpr int boxIndices = 36;
    const int full = endOf(camera.metres(boxPixels, distance));
    const int some = endOf(camera.metres(speckPixels, distance));
    const int boxes = m_steps.empty() ? 0 : m_steps.back().end;
    gl.glBindVertexArray(m_array);
    piece(gl, 0, full > 0 ? m_steps[size_t(full) - 1].end : 0);
    // Boxes of the pieces already drawn in full are skipped. With boxes = 300, full = 2 and some =
    // 5, this draws 108 indices from 372 on.
    piece(gl, boxes + full * boxIndices, (some - full) * boxIndices);
}
