/*
 * Applies the stored text size and PPI scale when the scene is created, but only if
 * WelcomeController::Ran() returns true.
 */
#include "LoginControllerNew.h"

#include "WelcomeController.h"
#include "scaling/IOSDevices.h"
#include "settings/MainSetting.h"

void LoginControllerNew::onCreate()
{
    if (!WelcomeController::Ran(this))
        return;
    const auto &setting = SettingFile::Setting<MainSetting>();
    IOSDevices::SetTextScale(IOSDevices::ScaleEnum(setting.TextSize));
    IOSDevices::SetPPIScale(IOSDevices::ScaleEnum(setting.PPIScale));
}
