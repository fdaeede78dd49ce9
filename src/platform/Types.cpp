#include "Types.h"

#include "tree/Node.h"

#include <QQmlEngine>

void registerPlatformTypes() { qmlRegisterType<Node>("Caretaker", 1, 0, "Node"); }
