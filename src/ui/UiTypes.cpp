#include "ui/UiTypes.h"

#include "core/CoreTypes.h"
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
#include "ui/helpers/ButtonHelper.h"
#include "ui/helpers/CanvasHelper.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/helpers/FadeOnStart.h"
#include "ui/helpers/PointerHandlerCtrl.h"
#include "ui/helpers/RotateLoopHelper.h"
#include "ui/helpers/SliderController.h"
#include "ui/helpers/gifPlayer.h"
#include "ui/notifications/HeaderGap.h"
#include "ui/notifications/SmallIfLong.h"
#include "ui/pickers/Wheel.h"
#include "ui/pickers/dates/CellCtrl.h"
#include "ui/scaling/CardSize.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/Gorilla.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/LayoutElement_Multiresolution.h"
#include "ui/scaling/LineRoom.h"
#include "ui/scaling/Outline.h"
#include "ui/scaling/Pig.h"
#include "ui/scaling/RowHeight.h"
#include "ui/scaling/SafeArea.h"
#include "ui/scaling/SideBySide.h"
#include "ui/scaling/Simulator.h"
#include "ui/scaling/Spider.h"
#include "ui/widgets/LowMemoryWarning.h"
#include "ui/widgets/Warning.h"
#include "ui/widgets/buttons/MyToggle.h"
#include "ui/widgets/display/CellPhoto.h"
#include "ui/widgets/fields/TouchScreenKeyboardHelper.h"
#include "ui/widgets/pages/Sheet.h"
#include "ui/widgets/pointer/ClickEventHandler.h"
#include "ui/widgets/pointer/ClickEventHandler_Hellper.h"
#include "ui/widgets/scroll/ScrollRectVY.h"
#include "ui/widgets/scroll/ScrollbarHelper.h"
#include "ui/widgets/selectors/QuickViewGrid.h"
#include "ui/widgets/selectors/TickBox.h"

#include <QQmlEngine>

void registerUiTypes()
{
    registerCoreTypes();
    Templates::know<ButtonHelper, CanvasHelper, CardSize, Cat, CellCtrl, CellPhoto, ClickEventHandler,
                    ClickEventHandler_Hellper, ColorRainbow, DeviceInfo, Dinosaur, DisplayDebug, FadeOnStart,
                    FixSize_Debug, FixSize_LeftPanel, FixSize_Viewport, gifPlayer, Gorilla, HeaderGap, Hippo,
                    LayoutElement_Multiresolution, LineRoom, LowMemoryWarning, MaxHeight, Monkey, MyToggle,
                    MyToggleGroup, Outline, Pig, PointerHandlerCtrl, QuickViewGrid, RotateLoopHelper,
                    RowHeight, SafeArea, ScrollbarHelper, ScrollRectVY, Sheet, SideBySide, Simulator,
                    SliderController, SmallIfLong, Snake, Spider, TickBox, TouchScreenKeyboardHelper,
                    UIBackButton, UIOnOff, UIScrollRect, UIStatusBox, Warning, Wheel>();
    [[maybe_unused]] static const int theme = // registering it twice would replace the first one
        qmlRegisterSingletonType<QObject>("Caretaker", 1, 0, "Theme", ColorRainbow::makeTheme);
}
