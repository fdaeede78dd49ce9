#pragma once

#include <QString>

class Node;
class QQmlEngine;

// Looks come from QML templates packed below ":/templates/"; behaviour from the components named in them.
class Templates {
public:
    // A new tree without a parent, its first hooks run; null when there is no such template.
    static Node *load(const QString &path);

    // The component T of a new tree; null when there is no template or it carries no T.
    template<class T> static T *load(const QString &path);

    static bool exists(const QString &path);
    static void provide(const QString &path,
                        const QByteArray &qml); // a template that isn't packed, for trials
    static QQmlEngine &engine();
    static void dropUnused(); // those that no living node was made from
};

#include "platform/tree/Node.h"

template<class T> T *Templates::load(const QString &path)
{
    Node *node = load(path);
    if (!node)
        return nullptr;
    T *component = node->component<T>();
    if (!component)
        node->destroyNow();
    return component;
}
