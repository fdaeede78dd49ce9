// Shows every widget in each of its states, for developers.
#include "core/settings/SettingFile.h"
#include "core/texts/Translator.h"
#include "gallery/GalleryController.h"
#include "platform/device/CommandLine.h"
#include "platform/device/Screen.h"
#include "platform/inspector/Inspector.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "ui/scaling/IOSDevices.h"

#include <QGuiApplication>
#include <QTemporaryDir>

int main(int argc, char **argv)
{
    QCommandLineParser options;
    options.setApplicationDescription("Shows every widget of Caretaker in each of its states.");
    options.addHelpOption();
    options.addOptions({
        {"screen", "Size and resolution of the device's screen.", "WIDTHxHEIGHT@DPI", "1125x2436@458"},
        {"density", "Size of all widgets, as in the user's settings.", "percent", "100"},
        {"text", "Additional scale of texts, as in the user's settings.", "percent", "100"},
        {"page", "Opens the page of this widget.", "name"},
        {"language", "Language of the texts: zhtw or en.", "code", "zhtw"},
        {"inspect", "Opens the inspector at this path.", "socket"},
    });
    // The options are read before the application object exists, as the screen and the data path
    // are set up ahead of it.
    readOptions(options, argc, argv);
    if (!Screen::describe(options.value("screen")))
        qFatal("--screen isn't like 1125x2436@458");

    // Declared before the application, so the directory is removed only after the application has
    // been destroyed.
    const QTemporaryDir data; // for photos
    SettingFile::LocalDataPath = data.path();
    const QGuiApplication app(argc, argv);
    // Registers the types before the scene that uses them is loaded.
    GalleryController::Enter();
    // The percentage is converted straight to the enum: "100" becomes the enum value 100.
    IOSDevices::SetPPIScale(IOSDevices::ScaleEnum(options.value("density").toInt()));
    IOSDevices::SetTextScale(IOSDevices::ScaleEnum(options.value("text").toInt()));
    Translator::SetLang(options.value("language"));
    // Has to be set before the scene starts, because onStart() reads it to choose the first page.
    // Without --page it is empty and the list opens.
    GalleryController::First = options.value("page");
    Scenes::load("Gallery");
    Stage::open();
    // This option has no default, so the inspector stays closed unless a path is given.
    if (options.isSet("inspect") && !Inspector::open(options.value("inspect")))
        qFatal("Can't open the inspector at this path");

    // The result is kept so that the stage can be closed while the application object still
    // exists.
    const int result = QGuiApplication::exec();
    Stage::close();
    return result;
}
