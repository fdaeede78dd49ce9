#include "planned/capture/ShowPanel2.h"

#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

constexpr double large = 1000, small = 256;

ShowPanel2::ShowPanel2() : PictureViewer(1125, large) { m_maxScale = 4; }

ShowPanel2 *ShowPanel2::Instance()
{
    if (!s_instance) {
        s_instance = Templates::load<ShowPanel2>("Welmar/ShowPanel2");
        s_instance->node()->setParentNode(Stage::root());
    }
    return s_instance.get();
}

void ShowPanel2::onCreate()
{
    node()->setActive(false);
    CloseBTN->onClick.add([this] {
        Touchable = true;
        Hide();
        forgetPlace();
        OnClosed.raise();
    });
}

void ShowPanel2::Show(const QImage &Sprite, const QString &Text, bool Refresh)
{
    ShowPanel2 *viewer = Instance();
    if (IsShown() && !Refresh)
        return;
    if (!IsShown()) {
        viewer->node()->setActive(true);
        viewer->setCaption(Text);
    }
    viewer->setSide(Touchable ? large : small);
    viewer->setPicture(Sprite);
}

void ShowPanel2::Hide()
{
    if (!IsShown())
        return;
    s_instance->setCaption({});
    s_instance->node()->setActive(false);
    Graphics::picture(s_instance->m_TargetRT)->setPhoto({}); // keeps position and zoom
    SetTextFormat(TextFormat::none);
}

void ShowPanel2::onPointerDown(const PointerEvent &event)
{
    if (Touchable)
        PictureViewer::onPointerDown(event);
}
