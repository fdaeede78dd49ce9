#include "ShellTypes.h"

#include "DontDestroyOnLoad.h"
#include "LoginControllerNew.h"
#include "WelcomeController.h"

#include <QQmlEngine>

void registerShellTypes()
{
    const auto module = "Caretaker";
    qmlRegisterType<DontDestroyOnLoad>(module, 1, 0, "DontDestroyOnLoad");
    qmlRegisterType<LoginControllerNew>(module, 1, 0, "LoginControllerNew");
    qmlRegisterType<WelcomeController>(module, 1, 0, "WelcomeController");
}
