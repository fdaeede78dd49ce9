/*
 * Makes the viewer's components known to the templates, after those of bimkit, and so has to run
 * before a template that uses them is loaded.
 */
#include "viewer/ViewerTypes.h"

#include "bimkit/BimkitTypes.h"
#include "platform/tree/Templates.h"
#include "viewer/scene/ARSceneController.h"

void registerViewerTypes()
{
    registerBimkitTypes();
    Templates::know<ARSceneController, CarouselController, ConfigPanel, ControlDot, HoldButton, MiniMap,
                    ModelView, RoundMap, StickmanController, ViewPosHeightPanel, ZoomPanel2>();
}
