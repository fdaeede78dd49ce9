#pragma once

#include "platform/graphics/Sprite.h"

#include <QList>

class Node;

// The files packed into the program, by path without the extension:
//   texts      resources/text/<path>.json or .txt
//   pictures   resources/pictures/<path>.svg, .png or .jpg; icons are "_svg/<name>"
//   templates  resources/templates/<path>.qml
// A picture becomes a sheet through a JSON file of the same name beside it, which names its frames in
// their order as [x, y, width, height], with the pivot as two further numbers where it isn't the centre:
//   {"logo_00000": [0, 0, 300, 300], "logo_00001": [300, 0, 300, 300, 0.5, 0]}
namespace Resources {

// True if there is a resource of any kind at the path.
bool Exists(const QString &path);

// All resources of kind T at the path: the Sprites of a sheet, or the only one of a plain picture.
template<class T> QList<T> LoadAll(const QString &path);
template<> QList<Sprite> LoadAll(const QString &path);

// The (first) resource of kind T at the path, or an empty T: a Sprite, the QString of a text, or a new Node
// made from a template.
template<class T> T Load(const QString &path);
template<> Sprite Load(const QString &path);
template<> QString Load(const QString &path);
template<> Node *Load(const QString &path);

} // namespace Resources
