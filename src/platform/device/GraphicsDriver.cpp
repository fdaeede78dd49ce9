#include "platform/device/GraphicsDriver.h"

#include <QOpenGLContext>

#include <private/qopenglcontext_p.h>

bool GraphicsDriver::canDrawBuildings()
{
    const QOpenGLContext *context = QOpenGLContext::globalShareContext();
    return !context ||
           context->format().version() >= (context->isOpenGLES() ? std::pair(3, 0) : std::pair(3, 3));
}

void GraphicsDriver::choose()
{
    const QOpenGLContext *usual = QOpenGLContext::globalShareContext();
    const bool isDesktop = !usual || !usual->isOpenGLES(); // some drivers only have OpenGL ES
    if (isDesktop && canDrawBuildings())
        return;
    // The web engine crashes with OpenGL ES, and also with the oldest desktop versions.
    qputenv("QTWEBENGINE_CHROMIUM_FLAGS", qgetenv("QTWEBENGINE_CHROMIUM_FLAGS") + " --disable-gpu");
    QSurfaceFormat format = QSurfaceFormat::defaultFormat();
    format.setRenderableType(QSurfaceFormat::OpenGLES); // in the newest version, as none is requested
    auto context = std::make_unique<QOpenGLContext>();
    context->setFormat(format);
    if (!context->create())
        return;
    delete qt_gl_global_share_context();
    qt_gl_set_global_share_context(nullptr); // Qt warns if the default format differs from the context's
    QSurfaceFormat::setDefaultFormat(format);
    qt_gl_set_global_share_context(context.release());
}
