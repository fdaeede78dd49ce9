// For "start": a Qt Quick window with a text.
#include "FirstFrame.h"

#include <QFont>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData("import QtQuick\nText { text: '修繕' }", {});
    QQuickWindow window;
    auto *text = qobject_cast<QQuickItem *>(component.create());
    // This puts the text into the scene. Without it the window would show an empty frame, as
    // start_empty does.
    text->setParentItem(window.contentItem());
    // The condition holds at once, so the very first frame ends the process.
    endWithFirstFrame(&window, [] { return true; });
    window.resize(1125, 2436);
    window.show();
    return QGuiApplication::exec();
}
