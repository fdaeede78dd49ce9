#include "platform/tree/Templates.h"

#include "platform/device/Screen.h"

#include <QCoreApplication>
#include <QFile>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QtQuickControls2/QQuickStyle>

namespace {

QHash<QString, QQmlComponent *> &components()
{
    static QHash<QString, QQmlComponent *> components;
    return components;
}

QString fileOf(const QString &path) { return ":/templates/" + path + ".qml"; }
QUrl urlOf(const QString &path) { return "qrc" + fileOf(path); }

// Qt's own menus and dialogs, such as those of web pages, can't be loaded without a style for their controls.
// The desktop may name one that only exists for another version of Qt. Its dialogs may be wider than a phone.
void chooseControls()
{
    QQuickStyle::setStyle("Basic");
    if (Screen::isHandheld())
        QCoreApplication::setAttribute(Qt::AA_DontUseNativeDialogs);
}

} // namespace

QQmlEngine &Templates::engine()
{
    static QQmlEngine *engine = nullptr;
    if (!engine) {
        chooseControls();
        engine = new QQmlEngine;
        qAddPostRoutine([] {
            qDeleteAll(std::exchange(components(), {}));
            delete std::exchange(engine, nullptr);
        });
    }
    return *engine;
}

bool Templates::exists(const QString &path)
{
    return components().contains(path) || QFile::exists(fileOf(path));
}

void Templates::provide(const QString &path, const QByteArray &qml)
{
    auto *component = new QQmlComponent(&engine());
    component->setData(qml, urlOf(path));
    delete std::exchange(components()[path], component);
}

QString Templates::simpleName(const QMetaObject &type) { return QString(type.className()).section("::", -1); }

// If two classes have the same name, one of them sets another for templates: Q_CLASSINFO("InTemplates",
// "UIOther").
QByteArray Templates::elementName(const QMetaObject &type)
{
    if (const int other = type.indexOfClassInfo("InTemplates"); other >= 0)
        return type.classInfo(other).value();
    const QString name = simpleName(type);
    return (name.first(1).toUpper() + name.sliced(1)).toUtf8();
}

void Templates::dropUnused()
{
    if (components().isEmpty())
        return;
    components().removeIf([](const auto &entry) {
        const bool packed = QFile::exists(fileOf(entry.key()));
        if (packed)
            delete entry.value();
        return packed;
    });
    engine().collectGarbage();
    engine().trimComponentCache();
}

void Templates::prepare(const QString &path)
{
    if (QQmlComponent *&component = components()[path]; !component)
        component = new QQmlComponent(&engine(), urlOf(path), QQmlComponent::Asynchronous);
}

Node *Templates::load(const QString &path)
{
    if (!exists(path))
        return nullptr;
    QQmlComponent *&component = components()[path];
    if (!component || component->isLoading()) // the new one waits for the other thread
        delete std::exchange(component, new QQmlComponent(&engine(), urlOf(path)));
    QObject *object = component->create();
    auto *node = qobject_cast<Node *>(object);
    if (!node) {
        qCritical().noquote() << "Template" << path << "is broken:" << component->errorString();
        delete object;
        return nullptr;
    }
    QQmlEngine::setObjectOwnership(node, QQmlEngine::CppOwnership);
    node->awake();
    return node;
}
