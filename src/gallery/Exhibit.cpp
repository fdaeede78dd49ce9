#include "Exhibit.h"

#include "tree/Graphics.h"
#include "tree/Stage.h"

std::map<QString, Exhibit::Show> &Exhibit::all()
{
    static std::map<QString, Show> all;
    return all;
}

void Exhibit::add(const QString &caption, Node *widget)
{
    Node *label = Templates::load("gallery/Caption");
    Graphics::setText(label, caption);
    add(label);
    add(widget);
}

void Exhibit::add(Node *widget) { widget->setParentNode(m_content); }

void Exhibit::tell(const QString &text)
{
    Graphics::setText(Stage::root()->child("Gallery")->child("Foot"), text);
}
