#include "viewer/ViewerTypes.h"

#include "bimkit/BimkitTypes.h"
#include "planned/viewer/DirectionArrowCtrl.h"
#include "planned/viewer/ElectronCtrl.h"
#include "planned/viewer/FloorSignCtrl.h"
#include "planned/viewer/InfoDialogCtrlMark.h"
#include "planned/viewer/ZoomPanel.h"
#include "platform/tree/Templates.h"
#include "viewer/scene/ARSceneController.h"

void registerViewerTypes()
{
    registerBimkitTypes();
    Templates::know<ARSceneController, CarouselController, ConfigPanel, ControlDot, DirectionArrowCtrl,
                    ElectronCtrl, FloorSignCtrl, HoldButton, InfoDialogCtrlMark, MiniMap, ModelView, RoundMap,
                    StickmanController, ViewPosHeightPanel, ZoomPanel, ZoomPanel2>();
}
