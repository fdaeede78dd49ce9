/*
 * Fills a gallery page with captions and widgets, and keeps the registry from a page's name to the
 * function that builds it.
 */
#include "Exhibit.h"

#include "VYAB.h"
#include "scaling/Hippo.h"
#include "tree/Graphics.h"
#include "tree/Stage.h"

// The map is created on the first call, so the static initialisers made by EXHIBIT can register in
// whatever order their files are initialised.
std::map<QString, Exhibit::Show> &Exhibit::all()
{
    static std::map<QString, Show> all;
    return all;
}

void Exhibit::add(const QString &caption, const TessaroUI::UIBase *widget)
{
    // The caption goes first, which puts it before its widget.
    this->caption(caption);
    add(widget);
}

void Exhibit::caption(const QString &text)
{
    Node *caption = Templates::load("gallery/Caption");
    Graphics::setText(caption, text);
    add(caption);
}

Node *Exhibit::ground(const QString &caption, float height, const QColor &color)
{
    this->caption(caption);
    Node *ground = Templates::load("gallery/Ground");
    Graphics::setColor(ground, color);
    ground->component<Hippo>()->Set({.Height = height});
    add(ground);
    return ground;
}

Sprite Exhibit::icon(const QString &name) { return VYAB::LoadAB(VYAB::_svg).LoadAsset<Sprite>(name); }

void Exhibit::tell(const QString &text)
{
    Graphics::setText(Stage::root()->child("Gallery")->child("Foot"), text);
}
