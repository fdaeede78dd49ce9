/*
 * Makes the components of the shell known to the templates, after the types of the user interface.
 * One call covers both groups.
 */
#include "shell/ShellTypes.h"

#include "platform/tree/Templates.h"
#include "shell/home/HomeControllerAst.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/home/ScreenResolutionManager.h"
#include "shell/home/Toolbox.h"
#include "shell/home/UIMenu.h"
#include "shell/messages/DeviceNotify.h"
#include "shell/pages/PageGrid.h"
#include "shell/pages/Placard.h"
#include "shell/pages/UIContainer.h"
#include "shell/start/CartoonPlayer.h"
#include "shell/start/DontDestroyOnLoad.h"
#include "shell/start/DragController.h"
#include "shell/start/LoginControllerNew.h"
#include "shell/start/WelcomeController.h"
#include "ui/UiTypes.h"

void registerShellTypes()
{
    registerUiTypes();
    // The components are passed as template arguments, so a new one needs its header included
    // above as well as an entry in this list.
    Templates::know<CartoonPlayer, DeviceNotify, DontDestroyOnLoad, DragController, HomeControllerAst,
                    HomeControllerRsc, LoginControllerNew, PageGrid, Placard, ScreenResolutionManager,
                    Toolbox, UIContainer, UIMenu, WelcomeController>();
}
