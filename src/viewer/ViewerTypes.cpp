#include "viewer/ViewerTypes.h"

#include "bimkit/BimkitTypes.h"
#include "platform/tree/Templates.h"
#include "viewer/controls/DirectionArrowCtrl.h"
#include "viewer/controls/ElectronCtrl.h"
#include "viewer/controls/FloorSignCtrl.h"
#include "viewer/controls/InfoDialogCtrlMark.h"
#include "viewer/controls/ZoomPanel.h"
#include "viewer/scene/ARSceneController.h"

void registerViewerTypes()
{
    registerBimkitTypes();
    Templates::know<ARSceneController, CarouselController, ConfigPanel, ControlDot, DirectionArrowCtrl,
                    ElectronCtrl, FloorSignCtrl, HoldButton, InfoDialogCtrlMark, MiniMap, ModelView, RoundMap,
                    StickmanController, ViewPosHeightPanel, ZoomPanel, ZoomPanel2>();
}
