// Shows every widget in each of its states, for developers.
#include "capture/CaptureTypes.h"
#include "core/settings/SettingFile.h"
#include "core/texts/Translator.h"
#include "facilities/FacilitiesRoom.h"
#include "gallery/GalleryController.h"
#include "gallery/pages/TestSpaceCreater.h"
#include "platform/device/Screen.h"
#include "platform/input/Pointer.h"
#include "platform/inspector/Inspector.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/scaling/IOSDevices.h"
#include "viewer/ViewerTypes.h"

#include <QCommandLineParser>
#include <QFont>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QTemporaryDir>

int main(int argc, char **argv)
{
    QCommandLineParser options;
    options.setApplicationDescription("Shows every widget of Caretaker in each of its states.");
    options.addHelpOption();
    options.addOptions({
        {"screen", "The device's screen.", "WIDTHxHEIGHT@DPI", "1125x2436@458"},
        {"density", "The user's size of everything.", "percent", "100"},
        {"text", "The user's size of texts, on top of that.", "percent", "100"},
        {"page", "Opens it at once.", "name"},
        {"language", "Of its texts: zhtw or en.", "code", "zhtw"},
        {"inspect", "Opens the inspector there.", "socket"},
    });
    options.process(QStringList(argv, argv + argc)); // before anything that needs a display
    if (!Screen::describe(options.value("screen")))
        qFatal("--screen isn't like 1125x2436@458");

    const QTemporaryDir data; // for photos
    SettingFile::LocalDataPath = data.path();
    QQuickWindow::setGraphicsApi(QSGRendererInterface::OpenGL); // blocks are drawn with it
    const QGuiApplication app(argc, argv);
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    registerViewerTypes();
    registerCaptureTypes();
    enterCapture();
    enterFacilities();
    Pointer::setMultiTouch(false); // as in the app
    Templates::know<GalleryController, TestSpaceCreater>();
    IOSDevices::SetPPIScale(IOSDevices::ScaleEnum(options.value("density").toInt()));
    IOSDevices::SetTextScale(IOSDevices::ScaleEnum(options.value("text").toInt()));
    Translator::SetLang(options.value("language"));
    GalleryController::First = options.value("page");
    Scenes::load("Gallery");
    Stage::open();
    if (options.isSet("inspect") && !Inspector::open(options.value("inspect")))
        qFatal("The inspector can't be opened there");

    const int result = QGuiApplication::exec();
    Stage::close();
    return result;
}
