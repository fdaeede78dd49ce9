/*
 * Adds these classes to Templates after those of the viewer. Call it before loading a template
 * that uses one of them.
 */
#include "planned/viewer/PlannedViewerTypes.h"

#include "planned/viewer/DirectionArrowCtrl.h"
#include "planned/viewer/ElectronCtrl.h"
#include "planned/viewer/FloorSignCtrl.h"
#include "planned/viewer/InfoDialogCtrlMark.h"
#include "planned/viewer/ZoomPanel.h"
#include "platform/tree/Templates.h"
#include "viewer/ViewerTypes.h"

void registerPlannedViewerTypes()
{
    registerViewerTypes();
    Templates::know<DirectionArrowCtrl, ElectronCtrl, FloorSignCtrl, InfoDialogCtrlMark, ZoomPanel>();
}
