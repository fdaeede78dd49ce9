#include "replies/OauthUser.h"

#include "data/Reflect.h"

REFLECT(OauthUser)
