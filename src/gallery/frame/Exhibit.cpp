/*
 * Builds the content of a gallery page and offers helpers to its callbacks, such as sample photos
 * and the foot line. The registry behind all() is filled by the EXHIBIT macro before main() and
 * read later by the controller.
 */
#include "gallery/frame/Exhibit.h"

#include "core/VYAB.h"
#include "core/settings/MainSetting.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "ui/scaling/Hippo.h"

#include <QPainter>

std::map<QString, Exhibit::Show> &Exhibit::all()
{
    // Being local, the map exists as soon as the first page registers, whichever file is
    // initialised first.
    static std::map<QString, Show> all;
    return all;
}

void Exhibit::add(const QString &caption, const TessaroUI::UIBase *widget)
{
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

Sprite Exhibit::icon(const QString &name) { return VYAB::Icon(name); }

QString Exhibit::photo(const QColor &color)
{
    // The colour is part of the name: #ff8800 gives "Galleryff8800.png", and a second call with
    // that colour overwrites the file.
    const QString path = MainSetting::TempPath() + "/Gallery" + color.name().mid(1) + ".png";
    QImage image(400, 300, QImage::Format_RGB32);
    image.fill(color);
    // The temporary painter ends with this statement, so painting is finished before the image is
    // saved.
    QPainter(&image).fillRect(0, 200, 400, 100, color.darker());
    image.save(path);
    return path;
}

void Exhibit::close()
{
    // Raises the click of the Back button, so closing takes the same path as a tap on it.
    Stage::root()->child("Gallery")->child("Head")->child("Back")->component<Button>()->onClick.raise();
}

void Exhibit::tell(const QString &text)
{
    // Widgets that are destroyed after the gallery may still call back.
    if (const Node *gallery = Stage::root()->child("Gallery"))
        Graphics::setText(gallery->child("Foot"), text);
}
