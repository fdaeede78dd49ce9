#include "UiTypes.h"

#include "CoreTypes.h"
#include "pickers/ColorRainbow.h"
#include "pickers/ParticleAttractorLinear.h"
#include "pickers/ParticleCam.h"
#include "pickers/PointerHandlerCtrl.h"
#include "pickers/SliderController.h"
#include "pickers/Wheel.h"
#include "pickers/dates/DayCell.h"
#include "pickers/dates/DayPicker.h"
#include "pickers/gifPlayer.h"
#include "scaling/CardSize.h"
#include "scaling/Cat.h"
#include "scaling/Dinosaur.h"
#include "scaling/Gorilla.h"
#include "scaling/Hippo.h"
#include "scaling/LayoutElement_Multiresolution.h"
#include "scaling/Monkey.h"
#include "scaling/Outline.h"
#include "scaling/Pig.h"
#include "scaling/RowHeight.h"
#include "scaling/SafeArea.h"
#include "scaling/Simulator.h"
#include "scaling/Snake.h"
#include "scaling/Spider.h"
#include "search/Sheet.h"
#include "viewerkit/PushCell.h"
#include "viewerkit/UIItemBase.h"
#include "viewerkit/UIItemToggle.h"
#include "viewerkit/UINotification.h"
#include "viewerkit/UIShield.h"
#include "widgets/ButtonHelper.h"
#include "widgets/CanvasHelper.h"
#include "widgets/DisplayDebug.h"
#include "widgets/FadeOnStart.h"
#include "widgets/FixSize_Debug.h"
#include "widgets/FixSize_LeftPanel.h"
#include "widgets/FixSize_Viewport.h"
#include "widgets/LowMemoryWarning.h"
#include "widgets/MaxHeight.h"
#include "widgets/RotateLoopHelper.h"
#include "widgets/Warning.h"
#include "widgets/buttons/MyToggle.h"
#include "widgets/fields/TouchScreenKeyboardHelper.h"
#include "widgets/pointer/ClickEventHandler.h"
#include "widgets/pointer/ClickEventHandler_Hellper.h"
#include "widgets/scroll/ScrollRectVY.h"
#include "widgets/scroll/ScrollbarHelper.h"
#include "widgets/selectors/QuickViewGrid.h"
#include "widgets/selectors/TickBox.h"

#include <QQmlEngine>

template<class T> static void add(const char *name) { qmlRegisterType<T>("Caretaker", 1, 0, name); }

void registerUiTypes()
{
    registerCoreTypes();
    add<ButtonHelper>("ButtonHelper");
    add<CanvasHelper>("CanvasHelper");
    add<CardSize>("CardSize");
    add<Cat>("Cat");
    add<ClickEventHandler>("ClickEventHandler");
    add<ClickEventHandler_Hellper>("ClickEventHandler_Hellper");
    add<ColorRainbow>("ColorRainbow");
    add<DayCell>("DayCell");
    add<DayPicker>("DayPicker");
    add<Dinosaur>("Dinosaur");
    add<DisplayDebug>("DisplayDebug");
    add<FadeOnStart>("FadeOnStart");
    add<FixSize_Debug>("FixSize_Debug");
    add<FixSize_LeftPanel>("FixSize_LeftPanel");
    add<FixSize_Viewport>("FixSize_Viewport");
    add<gifPlayer>("GifPlayer");
    add<Gorilla>("Gorilla");
    add<Hippo>("Hippo");
    add<LayoutElement_Multiresolution>("LayoutElement_Multiresolution");
    add<LowMemoryWarning>("LowMemoryWarning");
    add<MaxHeight>("MaxHeight");
    add<Monkey>("Monkey");
    add<MyToggle>("MyToggle");
    add<MyToggleGroup>("MyToggleGroup");
    add<Outline>("Outline");
    add<ParticleAttractorLinear>("ParticleAttractorLinear");
    add<ParticleCam>("ParticleCam");
    add<Pig>("Pig");
    add<PushCell>("PushCell");
    add<QuickViewGrid>("QuickViewGrid");
    add<RotateLoopHelper>("RotateLoopHelper");
    add<RowHeight>("RowHeight");
    add<SafeArea>("SafeArea");
    add<PointerHandlerCtrl>("PointerHandlerCtrl");
    add<ScrollRectVY>("ScrollRectVY");
    add<ScrollbarHelper>("ScrollbarHelper");
    add<Sheet>("Sheet");
    add<Simulator>("Simulator");
    add<SliderController>("SliderController");
    add<Snake>("Snake");
    add<Spider>("Spider");
    add<TickBox>("TickBox");
    add<UIItemBase>("UIItemBase");
    add<UIItemToggle>("UIItemToggle");
    add<UINotification>("UINotification");
    add<UIShield>("UIShield");
    add<TouchScreenKeyboardHelper>("TouchScreenKeyboardHelper");
    add<Warning>("Warning");
    add<Wheel>("Wheel");
}
