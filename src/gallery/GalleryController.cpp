/*
 * Prepares the application for the widget pages, then switches between the list of names and one
 * open page. Both list() and open() end in show(), which swaps the body and decides what is
 * destroyed. The list is built once and hidden when not in use, while an exhibit page is built
 * anew at each opening.
 */
#include "gallery/GalleryController.h"

#include "capture/CaptureTypes.h"
#include "facilities/FacilitiesRoom.h"
#include "gallery/frame/Exhibit.h"
#include "gallery/pages/TestSpaceCreater.h"
#include "planned/ui/PlannedUiTypes.h"
#include "planned/viewer/PlannedViewerTypes.h"
#include "platform/input/Button.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Simulator.h"

#include <QFont>
#include <QGuiApplication>
#include <QQuickWindow>

void GalleryController::Enter()
{
    // Qt requires this choice before the first Quick window is constructed.
    QQuickWindow::setGraphicsApi(QSGRendererInterface::OpenGL); // the 3D view needs OpenGL
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    registerPlannedUiTypes();
    registerPlannedViewerTypes();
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
    // An empty or unknown name falls back to the list, so open() gets only names that are in the
    // map.
    if (Exhibit::all().contains(First))
        open(First);
    else
        list();
}

void GalleryController::list()
{
    if (!m_names)
        m_names = makeNames();
    show(m_names, "Gallery");
}

TessaroUI::UIPage *GalleryController::makeNames()
{
    auto *page = TessaroUI::UIPage::Load();
    Node *names = page->AddChild(Templates::load("gallery/Names"));
    // The map is ordered by its keys, so the rows come out sorted by name.
    for (const auto &[name, show] : Exhibit::all()) {
        Node *row = Templates::load("gallery/Name");
        row->setObjectName(name);
        Graphics::setText(row, name);
        row->component<Button>()->onClick.add([this, name = name] { open(name); });
        row->setParentNode(names);
    }
    return page;
}

void GalleryController::open(const QString &name)
{
    auto *page = TessaroUI::UIPage::Load();
    // The page joins the tree before its function fills it.
    show(page, name);
    Exhibit exhibit(page);
    Exhibit::all().at(name)(exhibit);
}

// The list stays, and keeps its scroll position.
void GalleryController::show(TessaroUI::UIPage *page, const QString &title)
{
    // Going from the list to a page destroys nothing; going back destroys the page, as m_shown
    // then differs from m_names.
    if (m_shown && m_shown != m_names)
        m_shown->node()->destroyNow();
    if (m_names)
        m_names->SetIsActive(page == m_names);
    m_shown = page;
    page->node()->setParentNode(m_body);
    Graphics::setText(m_title, title);
    m_back->setActive(page != m_names);
}
