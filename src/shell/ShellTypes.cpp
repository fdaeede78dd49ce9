#include "ShellTypes.h"

#include "CartoonPlayer.h"
#include "DontDestroyOnLoad.h"
#include "DragController.h"
#include "LoginControllerNew.h"
#include "UiTypes.h"
#include "WelcomeController.h"
#include "home/HomeControllerAst.h"
#include "home/HomeControllerRsc.h"
#include "home/ScreenResolutionManager.h"
#include "home/Toolbox.h"
#include "home/UIMenu.h"
#include "messages/DeviceNotify.h"
#include "pages/InfoCtrl.h"
#include "pages/PageGrid.h"
#include "pages/UIContainer.h"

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
