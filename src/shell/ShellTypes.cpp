#include "ShellTypes.h"

#include "CartoonPlayer.h"
#include "DontDestroyOnLoad.h"
#include "DragController.h"
#include "HomeController.h"
#include "LoginControllerNew.h"
#include "WelcomeController.h"

#include <QQmlEngine>

void registerShellTypes()
{
    const auto module = "Caretaker";
    qmlRegisterType<CartoonPlayer>(module, 1, 0, "CartoonPlayer");
    qmlRegisterType<DontDestroyOnLoad>(module, 1, 0, "DontDestroyOnLoad");
    qmlRegisterType<DragController>(module, 1, 0, "DragController");
    qmlRegisterType<HomeController>(module, 1, 0, "HomeController");
    qmlRegisterType<LoginControllerNew>(module, 1, 0, "LoginControllerNew");
    qmlRegisterType<WelcomeController>(module, 1, 0, "WelcomeController");
}
