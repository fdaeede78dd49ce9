#pragma once

#include <QString>
#include <qqml.h>

class Node;
class QQmlEngine;

// Looks come from QML templates packed below ":/templates/"; behaviour from the components named in them.
class Templates {
public:
    // A new tree without a parent, its first hooks run; null when there is no such template.
    static Node *load(const QString &path);

    // The component T of a new tree; null when there is no template or it carries no T.
    template<class T> static T *load(const QString &path);

    // Makes classes known to templates, which call them by their names with a capital in front. What
    // `load<T>` asks for is known by itself, so only classes that nothing but templates name need this.
    template<class... Classes> static void know() { (enter<Classes>(), ...); }

    // How a class is called without its namespaces, and so its template.
    template<class T> static QString nameOf() { return simpleName(T::staticMetaObject); }

    static bool exists(const QString &path);
    static void provide(const QString &path,
                        const QByteArray &qml); // a template that isn't packed, for trials
    static QQmlEngine &engine();
    static void dropUnused(); // those that no living node was made from

private:
    template<class T> static void enter()
    {
        [[maybe_unused]] static const int entered =
            qmlRegisterType<T>("Caretaker", 1, 0, elementName(T::staticMetaObject).constData());
    }
    static QString simpleName(const QMetaObject &type);
    static QByteArray elementName(const QMetaObject &type);
};

#include "platform/tree/Node.h"

template<class T> T *Templates::load(const QString &path)
{
    know<T>();
    Node *node = load(path);
    if (!node)
        return nullptr;
    T *component = node->component<T>();
    if (!component)
        node->destroyNow();
    return component;
}
