/*
 * Makes the app's widget classes known to the template system and the colour theme known to QML.
 * The core types are registered first, then the classes of the user interface, and finally the
 * theme. This has to run before templates that use these classes are built and before QML that
 * imports the theme is loaded.
 */
#include "ui/UiTypes.h"

#include "core/CoreTypes.h"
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
    // A new class that templates should be able to use must be added to this list, and its header
    // to the includes above.
    Templates::know<ButtonHelper, CanvasHelper, CardSize, Cat, CellCtrl, CellPhoto, ClickEventHandler,
                    ClickEventHandler_Hellper, ColorRainbow, Dinosaur, FadeOnStart, gifPlayer, Gorilla,
                    HeaderGap, Hippo, LayoutElement_Multiresolution, LineRoom, LowMemoryWarning, MyToggle,
                    MyToggleGroup, Outline, Pig, PointerHandlerCtrl, QuickViewGrid, RotateLoopHelper,
                    RowHeight, SafeArea, ScrollbarHelper, ScrollRectVY, Sheet, SideBySide, Simulator,
                    SliderController, SmallIfLong, Spider, TickBox, TouchScreenKeyboardHelper, Warning,
                    Wheel>();
    // A static local is initialised only once, so later calls of this function skip the
    // registration. The returned type id isn't needed; the variable exists just for this effect.
    // QML reaches the theme as Theme after importing Caretaker 1.0. The engine calls makeTheme
    // when the theme is first used and then owns the object.
    [[maybe_unused]] static const int theme = // registering it twice would replace the first one
        qmlRegisterSingletonType<QObject>("Caretaker", 1, 0, "Theme", ColorRainbow::makeTheme);
}
