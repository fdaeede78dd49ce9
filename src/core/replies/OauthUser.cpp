/*
 * Registers the record of a back end's person for reflection.
 */
#include "core/replies/OauthUser.h"

#include "platform/data/Reflect.h"

REFLECT(OauthUser)
