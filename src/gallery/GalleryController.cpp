#include "GalleryController.h"

#include "Exhibit.h"
#include "input/Button.h"
#include "pickers/WelmarUtility.h"
#include "tree/Graphics.h"

void GalleryController::onCreate()
{
    for (const auto &[name, show] : Exhibit::all()) {
        Node *row = Templates::load("gallery/Name");
        row->setObjectName(name);
        Graphics::setText(row, name);
        row->component<Button>()->onClick.add([this, name = name] { open(name); });
        row->setParentNode(m_list);
    }
    m_back->component<Button>()->onClick.add([this] { close(); });
    close();
}

void GalleryController::open(const QString &name)
{
    Graphics::setText(m_title, name);
    m_back->setActive(true);
    m_list->setActive(false);
    Exhibit page(m_page);
    Exhibit::all().at(name)(page);
}

void GalleryController::close()
{
    Graphics::setText(m_title, "Gallery");
    m_back->setActive(false);
    m_list->setActive(true);
    Welmar::Utility::DestroyImmediateAllChild(m_page);
}
