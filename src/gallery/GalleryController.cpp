#include "gallery/GalleryController.h"

#include "capture/CaptureTypes.h"
#include "facilities/FacilitiesRoom.h"
#include "gallery/frame/Exhibit.h"
#include "gallery/pages/TestSpaceCreater.h"
#include "platform/input/Button.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/scaling/Simulator.h"
#include "viewer/ViewerTypes.h"

#include <QFont>
#include <QGuiApplication>
#include <QQuickWindow>

void GalleryController::Enter()
{
    QQuickWindow::setGraphicsApi(QSGRendererInterface::OpenGL); // the 3D view needs OpenGL
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    registerViewerTypes();
    registerCaptureTypes();
    enterCapture();
    enterFacilities();
    Pointer::setMultiTouch(false); // as in the app
    Templates::know<GalleryController, TestSpaceCreater>();
}

void GalleryController::onStart()
{
    Simulator::INIT(OrientationEnum::Portrait);
    m_back->component<Button>()->onClick.add([this] { list(); });
    if (Exhibit::all().contains(First))
        open(First);
    else
        list();
}

void GalleryController::list()
{
    Welmar::Utility::DestroyImmediateAllChild(m_body);
    Graphics::setText(m_title, "Gallery");
    m_back->setActive(false);
    Node *names = Templates::load("gallery/Names");
    names->setParentNode(m_body);
    for (const auto &[name, show] : Exhibit::all()) {
        Node *row = Templates::load("gallery/Name");
        row->setObjectName(name);
        Graphics::setText(row, name);
        row->component<Button>()->onClick.add([this, name = name] { open(name); });
        row->setParentNode(names);
    }
}

void GalleryController::open(const QString &name)
{
    Welmar::Utility::DestroyImmediateAllChild(m_body);
    Graphics::setText(m_title, name);
    m_back->setActive(true);
    auto *page = TessaroUI::UIPage::Load();
    page->node()->setParentNode(m_body);
    Exhibit exhibit(page);
    Exhibit::all().at(name)(exhibit);
}
