#include "CoreTypes.h"

#include "texts/Translator.h"

#include <QQmlEngine>

void registerCoreTypes() { qmlRegisterType<Translator>("Caretaker", 1, 0, "Translator"); }
