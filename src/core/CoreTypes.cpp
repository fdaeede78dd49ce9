#include "CoreTypes.h"

#include "EmailFilter.h"
#include "Types.h"
#include "texts/Translator.h"

#include <QQmlEngine>

void registerCoreTypes()
{
    registerPlatformTypes();
    qmlRegisterType<EmailFilter>("Caretaker", 1, 0, "EmailFilter");
    qmlRegisterType<Translator>("Caretaker", 1, 0, "Translator");
}
