#pragma once

#include <QString>
#include <qqml.h>

class Node;
class QQmlEngine;

// QML templates, packed below ":/templates/", define the look. The components named in them define the
// behaviour.
class Templates {
public:
    // Creates a tree without a parent and runs its onCreate() and onEnable(). Null if there is no such
    // template.
    static Node *load(const QString &path);

    // Begins to read a template in another thread.
    static void prepare(const QString &path);

    // Creates a tree and returns its component T. Null if there is no template or it has no T.
    template<class T> static T *load(const QString &path);

    // Registers classes for use in templates, where their names begin with a capital. `load<T>` registers T
    // itself, so only classes that are used in templates alone need this.
    template<class... Classes> static void know() { (enter<Classes>(), ...); }

    // The name of a class without its namespaces, which is also the name of its template.
    template<class T> static QString nameOf() { return simpleName(T::staticMetaObject); }

    static bool exists(const QString &path);
    // Adds a template at run time, for tests.
    static void provide(const QString &path, const QByteArray &qml);
    static QQmlEngine &engine();
    static void dropUnused(); // templates of which no node exists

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
