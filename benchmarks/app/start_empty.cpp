// For "start": an empty Qt Quick window.
#include "FirstFrame.h"

#include <QGuiApplication>

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    QQuickWindow window;
    endWithFirstFrame(&window, [] { return true; });
    window.resize(1125, 2436);
    window.show();
    return QGuiApplication::exec();
}
