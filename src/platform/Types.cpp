#include "Types.h"

#include "input/Button.h"
#include "input/CanvasGroup.h"
#include "input/InputField.h"
#include "input/NativeInput.h"
#include "input/ScrollView.h"
#include "input/Slider.h"
#include "input/Toggle.h"
#include "rect/AspectRatioFitter.h"
#include "rect/Canvas.h"
#include "rect/CanvasScaler.h"
#include "rect/ContentSizeFitter.h"
#include "rect/FlowLayoutGroup.h"
#include "rect/GridLayoutGroup.h"
#include "rect/HorizontalLayoutGroup.h"
#include "rect/LayoutElement.h"
#include "rect/VerticalLayoutGroup.h"
#include "tree/Label.h"
#include "tree/Node.h"
#include "tree/Picture.h"
#include "tree/Shadow.h"
#include "web/WebView.h"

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
    qmlRegisterType<WebView>("Caretaker", 1, 0, "WebView");
}
