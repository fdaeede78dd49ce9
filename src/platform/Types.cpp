#include "platform/Types.h"

#include "platform/camera/CameraView.h"
#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/graphics/PolylineView.h"
#include "platform/graphics/Shadow.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/InputField.h"
#include "platform/input/NativeInput.h"
#include "platform/input/Pointer.h"
#include "platform/input/ScrollView.h"
#include "platform/input/Slider.h"
#include "platform/input/Toggle.h"
#include "platform/rect/AspectRatioFitter.h"
#include "platform/rect/Canvas.h"
#include "platform/rect/CanvasScaler.h"
#include "platform/rect/ContentSizeFitter.h"
#include "platform/rect/FlowLayoutGroup.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/rect/LayoutElement.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "platform/web/WebView.h"

#include <QQmlEngine>

void registerPlatformTypes()
{
    qmlRegisterType<Node>("Caretaker", 1, 0, "Node");
    qmlRegisterType<CanvasGroup>("Caretaker", 1, 0, "CanvasGroup");
    qmlRegisterType<NativeInput>("Caretaker", 1, 0, "NativeInput");
    qmlRegisterType<Button>("Caretaker", 1, 0, "Button");
    qmlRegisterType<Toggle>("Caretaker", 1, 0, "Toggle");
    qmlRegisterType<ToggleGroup>("Caretaker", 1, 0, "ToggleGroup");
    qmlRegisterType<InputField>("Caretaker", 1, 0, "InputField");
    qmlRegisterType<ScrollView>("Caretaker", 1, 0, "ScrollView");
    qmlRegisterType<Slider>("Caretaker", 1, 0, "Slider");
    qmlRegisterType<HorizontalLayoutGroup>("Caretaker", 1, 0, "HorizontalLayoutGroup");
    qmlRegisterType<VerticalLayoutGroup>("Caretaker", 1, 0, "VerticalLayoutGroup");
    qmlRegisterType<FlowLayoutGroup>("Caretaker", 1, 0, "FlowLayoutGroup");
    qmlRegisterType<GridLayoutGroup>("Caretaker", 1, 0, "GridLayoutGroup");
    qmlRegisterType<LayoutElement>("Caretaker", 1, 0, "LayoutElement");
    qmlRegisterType<AspectRatioFitter>("Caretaker", 1, 0, "AspectRatioFitter");
    qmlRegisterType<ContentSizeFitter>("Caretaker", 1, 0, "ContentSizeFitter");
    qmlRegisterType<Canvas>("Caretaker", 1, 0, "Canvas");
    qmlRegisterType<CanvasScaler>("Caretaker", 1, 0, "CanvasScaler");
    qmlRegisterType<Label>("Caretaker", 1, 0, "Label");
    qmlRegisterType<Picture>("Caretaker", 1, 0, "Picture");
    qmlRegisterType<Shadow>("Caretaker", 1, 0, "Shadow");
    qmlRegisterType<PolylineView>("Caretaker", 1, 0, "PolylineView");
    qmlRegisterType<CameraView>("Caretaker", 1, 0, "CameraView");
    qmlRegisterType<WebView>("Caretaker", 1, 0, "WebView");
    Stage::giveEventsTo(Pointer::handle);
}
