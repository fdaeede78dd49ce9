#include "shell/ShellTypes.h"

#include "shell/home/HomeControllerAst.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/home/ScreenResolutionManager.h"
#include "shell/home/Toolbox.h"
#include "shell/home/UIMenu.h"
#include "shell/messages/DeviceNotify.h"
#include "shell/pages/InfoCtrl.h"
#include "shell/pages/PageGrid.h"
#include "shell/pages/UIContainer.h"
#include "shell/start/CartoonPlayer.h"
#include "shell/start/DontDestroyOnLoad.h"
#include "shell/start/DragController.h"
#include "shell/start/LoginControllerNew.h"
#include "shell/start/WelcomeController.h"
#include "ui/UiTypes.h"

#include <QQmlEngine>

void registerShellTypes()
{
    registerUiTypes();
    const auto module = "Caretaker";
    qmlRegisterType<CartoonPlayer>(module, 1, 0, "CartoonPlayer");
    qmlRegisterType<DeviceNotify>(module, 1, 0, "DeviceNotify");
    qmlRegisterType<DontDestroyOnLoad>(module, 1, 0, "DontDestroyOnLoad");
    qmlRegisterType<DragController>(module, 1, 0, "DragController");
    qmlRegisterType<HomeControllerAst>(module, 1, 0, "HomeControllerAst");
    qmlRegisterType<HomeControllerRsc>(module, 1, 0, "HomeControllerRsc");
    qmlRegisterType<InfoCtrl>(module, 1, 0, "InfoCtrl");
    qmlRegisterType<LoginControllerNew>(module, 1, 0, "LoginControllerNew");
    qmlRegisterType<PageGrid>(module, 1, 0, "PageGrid");
    qmlRegisterType<ScreenResolutionManager>(module, 1, 0, "ScreenResolutionManager");
    qmlRegisterType<Toolbox>(module, 1, 0, "Toolbox");
    qmlRegisterType<UIContainer>(module, 1, 0, "UIContainer");
    qmlRegisterType<UIMenu>(module, 1, 0, "UIMenu");
    qmlRegisterType<WelcomeController>(module, 1, 0, "WelcomeController");
}
