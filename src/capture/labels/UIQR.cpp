/*
 * Shows a text as an enlarged QR code directly under the stage's root, and refuses a second one
 * while s_open is set.
 */
#include "capture/labels/UIQR.h"

#include "platform/camera/CodeWriter.h"
#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"

UIQR *UIQR::Load(const QString &data)
{
    constexpr int module = 20; // pixels
    if (s_open)
        return nullptr;
    s_open = UIBase::Load<UIQR>();
    s_open->node()->setParentNode(Stage::root());
    const QImage code = CodeWriter::draw(data);
    // Scales by a whole factor without smoothing, which keeps the edges sharp: 29 pixels become
    // 580.
    Graphics::picture(s_open->rawImage)->setPhoto(code.scaled(code.size() * module));
    return s_open.get();
}

void UIQR::onCreate()
{
    CloseBTN->component<Button>()->onClick.add([this] { node()->destroy(); });
}
