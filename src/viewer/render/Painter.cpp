/*
 * Renders a ModelView into textures of its own and then composes the result into Qt's framebuffer.
 * synchronize() copies or moves what the view has gathered, and render() uploads it and draws:
 * building, services, hidden services, sheet, glass, then the pass over the whole picture. That
 * order matters, because depth and stencil values left by one step decide what the next ones draw.
 * Colours are premultiplied with alpha throughout, to suit the single blend function. The OpenGL
 * objects are made in the first render(), since they need the current context.
 */
#include "viewer/render/Painter.h"

#include "viewer/records/DB_v2Style.h"
#include "viewer/render/Shaders.h"

#include <QOpenGLFramebufferObject>
#include <QQuickOpenGLUtils>

Painter::~Painter()
{
    // Without m_plain, start() has not run: the OpenGL functions are not initialized and there is
    // nothing to free.
    if (!m_plain)
        return;
    for (CellBuffers &cell : m_cells)
        cell.free(*this);
    for (GLuint texture : {m_stateTexture, m_pictureArray, m_sheetTexture, m_color, m_depth})
        glDeleteTextures(1, &texture);
    glDeleteFramebuffers(1, &m_buffer);
    glDeleteVertexArrays(1, &m_noArray);
}

QOpenGLFramebufferObject *Painter::createFramebufferObject(const QSize &)
{
    // The view turns off textureFollowsItemSize, so the physical size found in synchronize()
    // counts and not the argument. No depth buffer is requested, because just finish() draws here,
    // with the depth test off.
    return new QOpenGLFramebufferObject(m_size);
}

void Painter::synchronize(QQuickFramebufferObject *item)
{
    // Qt blocks the GUI thread during this call, so the view can be read and changed here without
    // a lock.
    auto *view = static_cast<ModelView *>(item);
    if (m_size.isEmpty()) { // a new painter, to which nothing has been uploaded
        view->model.bakeAll();
        const auto tell = [view] {
            if (view->OnForgotten)
                view->OnForgotten();
        };
        // Queued, because this is the render thread.
        QMetaObject::invokeMethod(view, tell, Qt::QueuedConnection);
        // A new painter has no textures yet, so the pictures must be handed over even if the view
        // has not changed them.
        view->m_picturesChanged = true;
    }
    if (const QSize size = view->pixels(); size != m_size) {
        m_size = size;
        // On the first call there is no framebuffer yet. Later, Qt replaces an invalidated one
        // through createFramebufferObject(), which then reads the new m_size.
        if (framebufferObject())
            invalidateFramebufferObject();
    }
    m_scenery = view->scenery;
    // The view's camera counts in layout units, this copy in physical pixels. finish() relies on
    // that when it turns metres into pixels.
    m_scenery.camera.size = m_size;
    m_phase = view->m_phase;
    // Appended and not assigned, so cells that are still waiting for render() are kept. Their
    // order is kept too, so the newest version of a cell is uploaded last.
    for (BakedCell &cell : view->m_arrived)
        m_arrived.push_back(std::move(cell));
    view->m_arrived.clear();
    if (std::exchange(view->m_picturesChanged, false))
        m_pictures = view->m_pictures;

    const Model::Change change = view->model.takeChange();
    if (!change.any)
        return;
    const auto &states = view->model.states();
    // One state is enough if the change names a slot, no earlier change waits for its upload and
    // the number of slots is the same. If slot 5 changes and then slot 9 before a render(), the
    // second call finds m_change.any set, copies all states and stores slot -1, so that both reach
    // the texture.
    const bool single = change.slot >= 0 && !m_change.any && m_states.size() == states.size();
    if (single)
        m_states[size_t(change.slot)] = states[size_t(change.slot)];
    else
        m_states = states;
    m_change = {single ? change.slot : -1, true};
}

void Painter::start()
{
    // Must come before the other OpenGL calls of this class, which go through the functions
    // resolved here.
    initializeOpenGLFunctions();
    m_plain = build(Shaders::pieceVertex, Shaders::pieceFragment);
    m_pictured = build(Shaders::pieceVertex, Shaders::pieceFragment, "#define PICTURES\n");
    m_cover = build(Shaders::pieceVertex, Shaders::pieceFragment, "#define COVER\n");
    m_sheet = build(Shaders::sheetVertex, Shaders::sheetFragment);
    m_whole = build(Shaders::wholeVertex, Shaders::wholeFragment);
    for (GLuint *texture : {&m_stateTexture, &m_pictureArray, &m_sheetTexture, &m_color, &m_depth})
        glGenTextures(1, texture);
    glGenFramebuffers(1, &m_buffer);
    // The sheet and the final triangle take their corners from gl_VertexID and have no buffers,
    // but a core profile still demands a bound vertex array.
    glGenVertexArrays(1, &m_noArray);
}

// On a desktop, Qt removes the words of `precision` lines, so they are only in the header for OpenGL ES.
Painter::Program Painter::build(const char *vertex, const char *fragment, const char *variant) const
{
    const bool es = QOpenGLContext::currentContext()->isOpenGLES();
    // GLSL wants #version before everything else, so the variant's #define goes after it and
    // before the shader's own text, where #ifdef can see it.
    const QByteArray head =
        QByteArray(es ? "#version 300 es\nprecision highp float;\n" : "#version 330\n") + variant;
    auto program = std::make_unique<QOpenGLShaderProgram>();
    if (!program->addShaderFromSourceCode(QOpenGLShader::Vertex, head + vertex) ||
        !program->addShaderFromSourceCode(QOpenGLShader::Fragment, head + fragment) || !program->link())
        qCritical().noquote() << "A shader can't be built:" << program->log();
    return program;
}

void Painter::makeRoom()
{
    // Compared with the size of the last allocation, so the textures are created anew just when
    // the size changes.
    if (m_ownSize == m_size)
        return;
    m_ownSize = m_size;
    const auto shape = [this](GLuint texture, GLint format, GLenum parts, GLenum type) {
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexImage2D(GL_TEXTURE_2D, 0, format, m_size.width(), m_size.height(), 0, parts, type, nullptr);
        // The default minifying filter expects mipmaps. These textures have none and could not be
        // sampled with it.
        for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
            glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
        // finish() also reads neighbours beyond the border. Clamping gives it the border pixel
        // there instead of one from the opposite side.
        for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
            glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
    };
    shape(m_color, GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE);
    // A texture rather than a renderbuffer, because finish() reads the depth. The stencil part
    // serves drawCover().
    shape(m_depth, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL, GL_UNSIGNED_INT_24_8);
    glBindFramebuffer(GL_FRAMEBUFFER, m_buffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_color, 0);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_TEXTURE_2D, m_depth, 0);
}

// Writes four bytes for each slot, with 256 slots in a row.
void Painter::uploadStates()
{
    constexpr int width = 256;
    // Clearing the change here lets synchronize() take the short way for a single slot again.
    const Model::Change change = std::exchange(m_change, {});
    glBindTexture(GL_TEXTURE_2D, m_stateTexture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    // Rounds up to full rows: 600 states give (600 + 255) / 256 = 3 rows. Without states there is
    // still one row.
    const int rows = std::max(1, (int(m_states.size()) + width - 1) / width);
    // Replaces a single texel if the texture already has the right shape. Slot 300 is in column
    // 300 % 256 = 44 of row 300 / 256 = 1, which is where pieceVertex looks for it.
    if (change.slot >= 0 && rows == m_stateRows) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, change.slot % width, change.slot / width, 1, 1, GL_RGBA,
                        GL_UNSIGNED_BYTE, &m_states[size_t(change.slot)]);
        return;
    }
    std::vector<PieceState> whole = m_states;
    // OpenGL reads complete rows, so the copy is padded, for instance from 600 to 768 entries.
    // Otherwise it would read past the end.
    whole.resize(size_t(rows) * width);
    m_stateRows = rows;
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, rows, 0, GL_RGBA, GL_UNSIGNED_BYTE, whole.data());
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
}

// Uploads the pictures as layers of a texture, scaled to the same size.
void Painter::uploadPictures()
{
    constexpr int side = DB_v2Style::PictureSide;
    // Takes the list and leaves nullopt, so that render() uploads it once.
    const QList<QImage> pictures = *std::exchange(m_pictures, std::nullopt);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_pictureArray);
    // One layer is allocated even for an empty list, so that the texture stays complete for the
    // sampler.
    glTexImage3D(GL_TEXTURE_2D_ARRAY, 0, GL_RGBA8, side, side, std::max(1, int(pictures.size())), 0, GL_RGBA,
                 GL_UNSIGNED_BYTE, nullptr);
    for (int layer = 0; layer < int(pictures.size()); ++layer) {
        // The layers of an array texture share one size, so the aspect ratio is given up. RGBA8888
        // has the byte order that GL_RGBA with GL_UNSIGNED_BYTE reads. Layer 0 holds picture
        // number 1, and pieceFragment subtracts that 1.
        const QImage picture = pictures[layer]
                                   .scaled(side, side, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                                   .convertToFormat(QImage::Format_RGBA8888);
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, layer, side, side, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                        picture.constBits());
    }
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    // Must follow the loop, because the smaller levels are computed from the filled layers.
    glGenerateMipmap(GL_TEXTURE_2D_ARRAY);
}

void Painter::uploadSheet()
{
    GLint most = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &most);
    QImage picture = m_scenery.sheet.picture;
    // Taken before scaling and converting, which yield images with other keys. drawSheet()
    // compares it with the key of the scenery's picture and would otherwise upload in every frame.
    m_sheetKey = picture.cacheKey();
    // Shrinks a picture that exceeds the texture limit: with a limit of 8192, 10000 x 5000 becomes
    // 8192 x 4096. Its extent in the building comes from sheet.size and stays the same.
    if (picture.width() > most || picture.height() > most)
        picture = picture.scaled(most, most, Qt::KeepAspectRatio, Qt::SmoothTransformation);
    // Premultiplied, as the blend function expects. This also keeps the colour of transparent
    // pixels from bleeding in when the texture is filtered.
    picture = picture.convertToFormat(QImage::Format_RGBA8888_Premultiplied);
    glBindTexture(GL_TEXTURE_2D, m_sheetTexture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, picture.width(), picture.height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 picture.constBits());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
    glGenerateMipmap(GL_TEXTURE_2D);
}

void Painter::prepare(QOpenGLShaderProgram &program)
{
    const float wave = std::sin(m_phase);
    program.bind();
    program.setUniformValue("toClip", m_toClip);
    program.setUniformValue("eye", m_scenery.camera.position);
    // These are texture units, not texture names. render() binds the states to unit 0 and the
    // pictures to unit 1.
    program.setUniformValue("states", 0);
    program.setUniformValue("pictures", 1);
    // The first value rises once per cycle, the second twice. At a phase of 3/2 pi the sine is -1,
    // so pieces with Once are dark (0) and those with Twice are fully lit (1).
    program.setUniformValue("pulse", QVector2D(std::max(0.f, wave), std::abs(wave)));
}

void Painter::drawCells(const std::vector<Seen> &seen, Layer layer)
{
    // Two passes over the cells, so that the program changes once per pass and not from cell to
    // cell. The order of `seen` holds within each pass.
    for (const bool pictured : {false, true}) {
        prepare(pictured ? *m_pictured : *m_plain);
        for (const auto &[distance, cell] : seen) {
            if (cell->layer == layer && cell->hasPictures == pictured)
                cell->draw(*this, m_scenery.camera, distance);
        }
    }
}

// Draws services that are hidden by the building as a transparent layer above it.
void Painter::drawCover(const std::vector<Seen> &seen)
{
    // Passes just where something nearer has already been drawn, so this needs the finished depth
    // of building and services.
    glDepthFunc(GL_GREATER);
    // The depth of the surfaces in front stays, because the sheet, the glass and finish() still
    // need it.
    glDepthMask(GL_FALSE);
    glEnable(GL_BLEND);
    // Value 1 marks a visible service, so those pixels are left out. Drawing raises a 0 to 1, so
    // each pixel is covered once and services behind each other don't add up.
    glStencilFunc(GL_EQUAL, 0, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
    prepare(*m_cover);
    m_cover->setUniformValue("cover", m_scenery.cover);
    m_cover->setUniformValue("fade", QVector2D(m_scenery.fadeFrom, m_scenery.fadeTo));
    for (const auto &[distance, cell] : seen) {
        if (cell->layer == Layer::Services)
            cell->draw(*this, m_scenery.camera, distance);
    }
    // Later steps need the usual comparison. Blending stays on and depth writes stay off, as
    // render() wants them next.
    glDepthFunc(GL_LESS);
}

void Painter::drawSheet()
{
    const Scenery::Sheet &sheet = m_scenery.sheet;
    if (!sheet.visible || sheet.picture.isNull())
        return;
    // Uploaded when first shown or after a change of picture, so a hidden sheet costs nothing.
    if (m_sheetKey != sheet.picture.cacheKey())
        uploadSheet();
    glBindTexture(GL_TEXTURE_2D, m_sheetTexture);
    m_sheet->bind();
    m_sheet->setUniformValue("toClip", m_toClip);
    m_sheet->setUniformValue("area", QVector4D(float(sheet.centre.x()), float(sheet.centre.y()),
                                               float(sheet.size.width()), float(sheet.size.height())));
    m_sheet->setUniformValue("height", sheet.height);
    m_sheet->setUniformValue("alpha", sheet.alpha);
    m_sheet->setUniformValue("sheet", 0);
    glBindVertexArray(m_noArray);
    // Without culling, the sheet can be seen from above and from below.
    glDisable(GL_CULL_FACE);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    glEnable(GL_CULL_FACE);
    // The sheet took over unit 0. The glass drawn next reads its piece states from there.
    glBindTexture(GL_TEXTURE_2D, m_stateTexture);
}

void Painter::finish()
{
    constexpr float cornerReach = 0.35f; // metres
    for (const GLenum state : {GL_DEPTH_TEST, GL_STENCIL_TEST, GL_BLEND, GL_CULL_FACE})
        glDisable(state);
    // From here on, the target is Qt's framebuffer. It also has m_size pixels, so the viewport set
    // in render() still fits.
    framebufferObject()->bind();
    m_whole->bind();
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, m_depth);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, m_color);
    const ViewCamera &camera = m_scenery.camera;
    // The shader multiplies this by 1 - depth, which in perspective is about Near / distance well
    // before the far plane. Dividing by Near cancels that factor and leaves the pixels that
    // cornerReach covers at this distance. With 1000 pixels and 58 degrees it is about 3160, and
    // at 10 metres the shader gets about 31 pixels.
    const float reach = cornerReach / camera.metres(1, 1) / (camera.orthographic ? 1 : ViewCamera::Near);
    m_whole->setUniformValue("paint", 0);
    m_whole->setUniformValue("depth", 1);
    m_whole->setUniformValue("one", QVector2D(1.f / float(m_size.width()), 1.f / float(m_size.height())));
    m_whole->setUniformValue("reach", reach);
    m_whole->setUniformValue("strength", 1.f);
    glBindVertexArray(m_noArray);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

void Painter::render()
{
    if (!m_plain)
        start();
    for (const BakedCell &cell : std::exchange(m_arrived, {})) {
        // A cell's number is its index. If cell 7 arrives first, there are 8 entries, and the loop
        // below skips the empty ones.
        if (int(m_cells.size()) <= cell.cell)
            m_cells.resize(size_t(cell.cell) + 1);
        m_cells[size_t(cell.cell)].upload(*this, cell);
    }
    if (m_change.any)
        uploadStates();
    if (m_pictures)
        uploadPictures();
    makeRoom();

    glBindFramebuffer(GL_FRAMEBUFFER, m_buffer);
    glViewport(0, 0, m_size.width(), m_size.height());
    for (const GLenum state : {GL_DEPTH_TEST, GL_CULL_FACE, GL_STENCIL_TEST})
        glEnable(state);
    // glClear obeys the scissor test and the write masks, so these must be set before it. Qt may
    // have left other values.
    for (const GLenum state : {GL_BLEND, GL_SCISSOR_TEST})
        glDisable(state);
    glDepthFunc(GL_LESS);
    glDepthMask(GL_TRUE);
    glFrontFace(GL_CW); // the mirrored coordinate system reverses the orientation of triangles
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glStencilMask(0xff);
    const QColor &back = m_scenery.background;
    const float alpha = back.alphaF();
    // Premultiplied like all other colours: white at half opacity is cleared to 0.5 in all four
    // channels.
    glClearColor(back.redF() * alpha, back.greenF() * alpha, back.blueF() * alpha, alpha);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);

    m_toClip = m_scenery.camera.toClip();
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_pictureArray);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, m_stateTexture);
    // Holds pointers into m_cells, which must not grow until the frame is drawn. The uploads above
    // are therefore finished first.
    std::vector<Seen> seen;
    for (const CellBuffers &cell : m_cells) {
        if (!cell.empty() && cell.inside(m_toClip))
            seen.push_back({cell.box.distance(m_scenery.camera.position), &cell});
    }
    // Nearest first, so the depth test can reject much of what lies behind before it is shaded.
    std::ranges::sort(seen, {}, &Seen::distance);

    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE); // marks pixels where services are visible
    if (m_scenery.building) {
        glStencilFunc(GL_ALWAYS, 0, 0xff);
        drawCells(seen, Layer::Building);
    }
    // Drawn after the building, so the depth test leaves a 1 just where no part of the building is
    // in front.
    glStencilFunc(GL_ALWAYS, 1, 0xff);
    drawCells(seen, Layer::Services);
    if (m_scenery.cover > 0 && m_scenery.building)
        drawCover(seen);
    glDisable(GL_STENCIL_TEST);
    glEnable(GL_BLEND);
    // Sheet and glass don't write depth, so finish() finds edges on the solid surfaces behind
    // them.
    glDepthMask(GL_FALSE);
    if (m_scenery.building) {
        drawSheet();
        // Blending needs the farthest cells first.
        std::ranges::reverse(seen);
        drawCells(seen, Layer::Glass);
    }
    finish();

    glBindVertexArray(0);
    m_whole->release();
    glDepthMask(GL_TRUE);
    glFrontFace(GL_CCW);
    // Qt Quick draws the rest of the window in the same context, so it must not inherit this
    // state.
    QQuickOpenGLUtils::resetOpenGLState();
}
