#include "viewer/scene/DontDestroyController.h"

#include "bimkit/kit/ui_helper.h"
#include "bimkit/revit/RevitDictionary.h"
#include "core/tools/TaskHost.h"

#include <utility>

void DontDestroyController::Prepare()
{
    if (std::exchange(INIT, true))
        return;
    RevitDictionary::INIT();
    TaskHost::Instance()->_Quit.add([] {
        RevitDictionary::DestroySelf();
        ui_corvane::ui_helper::DestroySelf();
    });
}
