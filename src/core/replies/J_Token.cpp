/*
 * Derives the state of the portal's tokens from their texts and their age.
 */
#include "core/replies/J_Token.h"

#include "platform/data/Reflect.h"

REFLECT(J_Token)

J_Token::Token_State J_Token::token_State() const
{
    if (access_token.isEmpty())
        return empty;
    // If last_mod is 12:00:00 and expires_in is 3600, the token is valid until just before
    // 13:00:00.
    if (last_mod.addSeconds(expires_in) > DateTime::now())
        return valid;
    return refresh_token.isEmpty() ? empty : renew_required;
}
