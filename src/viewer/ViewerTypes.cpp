#include "viewer/ViewerTypes.h"

#include "bimkit/BimkitTypes.h"
#include "platform/tree/Templates.h"
#include "viewer/planned/DirectionArrowCtrl.h"
#include "viewer/planned/ElectronCtrl.h"
#include "viewer/planned/FloorSignCtrl.h"
#include "viewer/planned/InfoDialogCtrlMark.h"
#include "viewer/planned/ZoomPanel.h"
#include "viewer/scene/ARSceneController.h"

void registerViewerTypes()
{
    registerBimkitTypes();
    Templates::know<ARSceneController, CarouselController, ConfigPanel, ControlDot, DirectionArrowCtrl,
                    ElectronCtrl, FloorSignCtrl, HoldButton, InfoDialogCtrlMark, MiniMap, ModelView, RoundMap,
                    StickmanController, ViewPosHeightPanel, ZoomPanel, ZoomPanel2>();
}
