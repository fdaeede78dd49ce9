#include "viewer/ViewerTypes.h"

#include "bimkit/BimkitTypes.h"
#include "viewer/controls/DirectionArrowCtrl.h"
#include "viewer/controls/ElectronCtrl.h"
#include "viewer/controls/FloorSignCtrl.h"
#include "viewer/controls/InfoDialogCtrlMark.h"
#include "viewer/controls/InfoDialogCtrlMark2.h"
#include "viewer/controls/ZoomPanel.h"
#include "viewer/scene/ARSceneController.h"

#include <QQmlEngine>

template<class T> static void add(const char *name) { qmlRegisterType<T>("Caretaker", 1, 0, name); }

void registerViewerTypes()
{
    registerBimkitTypes();
    add<ARSceneController>("ARSceneController");
    add<CarouselController>("CarouselController");
    add<ConfigPanel>("ConfigPanel");
    add<ControlDot>("ControlDot");
    add<DirectionArrowCtrl>("DirectionArrowCtrl");
    add<ElectronCtrl>("ElectronCtrl");
    add<FloorSignCtrl>("FloorSignCtrl");
    add<HoldButton>("HoldButton");
    add<InfoDialogCtrlMark>("InfoDialogCtrlMark");
    add<InfoDialogCtrlMark2>("InfoDialogCtrlMark2");
    add<MiniMap>("MiniMap");
    add<ModelView>("ModelView");
    add<PointCtrl>("PointCtrl");
    add<RoundMap>("RoundMap");
    add<StickmanController>("StickmanController");
    add<ViewPosHeightPanel>("ViewPosHeightPanel");
    add<ZoomPanel>("ZoomPanel");
    add<ZoomPanel2>("ZoomPanel2");
}
