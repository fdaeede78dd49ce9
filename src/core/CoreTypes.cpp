/*
 * Registers the platform's types, then the core components, so that templates can create them.
 */
#include "core/CoreTypes.h"

#include "core/EmailFilter.h"
#include "core/texts/Translator.h"
#include "platform/Types.h"
#include "platform/tree/Templates.h"

void registerCoreTypes()
{
    registerPlatformTypes();
    Templates::know<EmailFilter, Translator>();
}
