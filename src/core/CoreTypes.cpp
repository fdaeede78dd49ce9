#include "CoreTypes.h"

#include "EmailFilter.h"
#include "texts/Translator.h"

#include <QQmlEngine>

void registerCoreTypes()
{
    qmlRegisterType<EmailFilter>("Caretaker", 1, 0, "EmailFilter");
    qmlRegisterType<Translator>("Caretaker", 1, 0, "Translator");
}
