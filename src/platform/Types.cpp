#include "Types.h"

#include "input/Button.h"
#include "input/CanvasGroup.h"
#include "input/Toggle.h"
#include "tree/Node.h"

#include <QQmlEngine>

void registerPlatformTypes()
{
    qmlRegisterType<Node>("Caretaker", 1, 0, "Node");
    qmlRegisterType<CanvasGroup>("Caretaker", 1, 0, "CanvasGroup");
    qmlRegisterType<Button>("Caretaker", 1, 0, "Button");
    qmlRegisterType<Toggle>("Caretaker", 1, 0, "Toggle");
    qmlRegisterType<ToggleGroup>("Caretaker", 1, 0, "ToggleGroup");
}
