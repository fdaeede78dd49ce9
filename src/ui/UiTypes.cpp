#include "ui/UiTypes.h"

#include "core/CoreTypes.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/helpers/CanvasHelper.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/helpers/FadeOnStart.h"
#include "ui/helpers/ParticleAttractorLinear.h"
#include "ui/helpers/ParticleCam.h"
#include "ui/helpers/PointerHandlerCtrl.h"
#include "ui/helpers/RotateLoopHelper.h"
#include "ui/helpers/SliderController.h"
#include "ui/helpers/Tutorial.h"
#include "ui/helpers/gifPlayer.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/PushCell.h"
#include "ui/notifications/UINotification.h"
#include "ui/pickers/Wheel.h"
#include "ui/pickers/dates/CellCtrl.h"
#include "ui/pickers/dates/DayPicker.h"
#include "ui/pickers/dates/MonthPicker.h"
#include "ui/scaling/CardSize.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/Gorilla.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/LayoutElement_Multiresolution.h"
#include "ui/scaling/Monkey.h"
#include "ui/scaling/Outline.h"
#include "ui/scaling/Pig.h"
#include "ui/scaling/RowHeight.h"
#include "ui/scaling/SafeArea.h"
#include "ui/scaling/Simulator.h"
#include "ui/scaling/Snake.h"
#include "ui/scaling/Spider.h"
#include "ui/viewerkit/UIFilter.h"
#include "ui/viewerkit/UIItemBase.h"
#include "ui/viewerkit/UIItemImage.h"
#include "ui/viewerkit/UIItemInputField.h"
#include "ui/viewerkit/UIItemSwitch.h"
#include "ui/viewerkit/UIItemTitleSub.h"
#include "ui/viewerkit/UIItemToggle.h"
#include "ui/viewerkit/UIItem_TextLR_Dropdown.h"
#include "ui/viewerkit/UIOnOff.h"
#include "ui/viewerkit/UIShield.h"
#include "ui/viewerkit/UISlider.h"
#include "ui/viewerkit/WaitingPanel.h"
#include "ui/viewerkit/WelmarUIDialog.h"
#include "ui/viewerkit/bars/UIBackButton.h"
#include "ui/viewerkit/bars/UIControllBar.h"
#include "ui/viewerkit/bars/UIControllBottom.h"
#include "ui/viewerkit/bars/UIDropdown.h"
#include "ui/viewerkit/bars/UISearchGroup.h"
#include "ui/viewerkit/bars/UISegmentedControl.h"
#include "ui/viewerkit/frame/UIMain.h"
#include "ui/viewerkit/frame/UIMain_Hor.h"
#include "ui/viewerkit/frame/WelmarUIToolbarItemLabel.h"
#include "ui/viewerkit/page/WelmarUIPage.h"
#include "ui/widgets/DeviceInfo.h"
#include "ui/widgets/DisplayDebug.h"
#include "ui/widgets/FixSize_Debug.h"
#include "ui/widgets/FixSize_LeftPanel.h"
#include "ui/widgets/FixSize_Viewport.h"
#include "ui/widgets/LowMemoryWarning.h"
#include "ui/widgets/MaxHeight.h"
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

template<class T> static void add(const char *name) { qmlRegisterType<T>("Caretaker", 1, 0, name); }

void registerUiTypes()
{
    registerCoreTypes();
    add<ButtonHelper>("ButtonHelper");
    add<CellCtrl>("CellCtrl");
    add<CellPhoto>("CellPhoto");
    add<CanvasHelper>("CanvasHelper");
    add<CardSize>("CardSize");
    add<Cat>("Cat");
    add<ClickEventHandler>("ClickEventHandler");
    add<ClickEventHandler_Hellper>("ClickEventHandler_Hellper");
    add<ColorRainbow>("ColorRainbow");
    add<DayPicker>("DayPicker");
    add<DeviceInfo>("DeviceInfo");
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
    add<MonthPicker>("MonthPicker");
    add<MyToggle>("MyToggle");
    add<MyToggleGroup>("MyToggleGroup");
    add<NotificationItem>("NotificationItem");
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
    add<Tutorial>("Tutorial");
    add<Snake>("Snake");
    add<Spider>("Spider");
    add<TickBox>("TickBox");
    add<UIBackButton>("UIBackButton");
    add<UIControllBTN>("UIControllBTN");
    add<UIControllBar>("UIControllBar");
    add<UIControllBottom>("UIControllBottom");
    add<UIDropdown>("UIDropdown");
    add<UIPemblo::UIFilter>("UIFilter");
    add<UIGotoCtrl>("UIGotoCtrl");
    add<UIGroupBTN>("UIGroupBTN");
    add<UIHourglass>("UIHourglass");
    add<UIItemBase>("UIItemBase");
    add<UIItemImage>("UIItemImage");
    add<UIItemInputField>("UIItemInputField");
    add<UIItemSwitch>("UIItemSwitch");
    add<UIItemTitleSub>("UIItemTitleSub");
    add<UIItemToggle>("UIItemToggle");
    add<UIItem_TextLR>("UIItem_TextLR");
    add<UIItem_TextLR_Dropdown>("UIItem_TextLR_Dropdown");
    add<UIMain>("UIMain");
    add<UIMain_Hor>("UIMain_Hor");
    add<UIOnOff>("UIOnOff");
    add<UINotification>("UINotification");
    add<UIScrollRect>("UIScrollRect");
    add<UISearchGroup>("UISearchGroup");
    add<UISegmentedControl>("UISegmentedControl");
    add<UISegmentedItem>("UISegmentedItem");
    add<UIShield>("UIShield");
    add<UIStatusBox>("UIStatusBox");
    add<UISlider>("UISlider");
    add<TouchScreenKeyboardHelper>("TouchScreenKeyboardHelper");
    add<WaitingPanel>("WaitingPanel");
    add<Warning>("Warning");
    add<Welmar::UI::UIDialog>("WelmarUIDialog"); // other widgets have the short names
    add<Welmar::UI::UIPage>("WelmarUIPage");
    add<Welmar::UI::UIToolbarItemLabel>("WelmarUIToolbarItemLabel");
    add<Wheel>("Wheel");
}
