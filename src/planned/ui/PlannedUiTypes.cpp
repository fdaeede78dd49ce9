#include "planned/ui/PlannedUiTypes.h"

#include "planned/ui/DeviceInfo.h"
#include "planned/ui/DisplayDebug.h"
#include "planned/ui/FixSize_Debug.h"
#include "planned/ui/FixSize_LeftPanel.h"
#include "planned/ui/FixSize_Viewport.h"
#include "planned/ui/MaxHeight.h"
#include "planned/ui/Monkey.h"
#include "planned/ui/Snake.h"
#include "planned/ui/bars/UIBackButton.h"
#include "planned/ui/frame/UIStatusBox.h"
#include "planned/ui/items/UIOnOff.h"
#include "planned/ui/page/UIScrollRect.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"

void registerPlannedUiTypes()
{
    registerUiTypes();
    Templates::know<DeviceInfo, DisplayDebug, FixSize_Debug, FixSize_LeftPanel, FixSize_Viewport, MaxHeight,
                    Monkey, Snake, UIBackButton, UIOnOff, UIScrollRect, UIStatusBox>();
}
