/*
 * Registers the records of the login response for reflection and builds a person's display name.
 */
#include "core/replies/J_Agent.h"

#include "core/texts/Translator.h"
#include "platform/data/Reflect.h"

REFLECT(J_Agent)
REFLECT(J_Agent::ControllerPerms)
REFLECT(J_Agent::env_Params)
REFLECT(J_Agent::CRMUser)

QString J_Agent::CRMUser::iname2() const
{
    // A type besides 1 and 2 leaves the name without a suffix.
    switch (type) {
    case 1:
        return iname + Translator::Translate("[[(]][[居住人]])");
    case 2:
        return iname + Translator::Translate("[[(]][[指定人]])");
    default:
        return iname;
    }
}
