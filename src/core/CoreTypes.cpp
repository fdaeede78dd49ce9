#include "core/CoreTypes.h"

#include "core/EmailFilter.h"
#include "core/texts/Translator.h"
#include "platform/Types.h"

#include <QQmlEngine>

void registerCoreTypes()
{
    registerPlatformTypes();
    qmlRegisterType<EmailFilter>("Caretaker", 1, 0, "EmailFilter");
    qmlRegisterType<Translator>("Caretaker", 1, 0, "Translator");
}
