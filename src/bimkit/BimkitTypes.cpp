#include "bimkit/BimkitTypes.h"

#include "bimkit/menu/UILeftPanel.h"
#include "ui/UiTypes.h"

#include <QQmlEngine>

void registerBimkitTypes()
{
    registerUiTypes();
    qmlRegisterType<ArrowAnim>("Caretaker", 1, 0, "ArrowAnim");
    qmlRegisterType<UILeftPanel>("Caretaker", 1, 0, "UILeftPanel");
    qmlRegisterType<UIPageBIM>("Caretaker", 1, 0, "UIPageBIM");
}
