/*
 * Answers questions about rights by passing the name of an action to the sign-in. can() asks
 * OAuthController directly, mayPost() asks its user object. Nothing is stored here, so a call
 * reflects the current sign-in.
 */
#include "repair/texts/Rights.h"

#include "core/signin/OAuthController.h"

static bool can(const QString &action)
{
    return OAuthController::short_can_rsc(OAuthController::Rsc, action);
}
static bool mayPost(const QString &action)
{
    return OAuthController::User().can(OAuthController::CODE_rsc, action);
}

bool Rights::view() { return can("view"); }
bool Rights::viewTask() { return can("view-task"); }
// Either right is enough; the second is asked for only if the first is missing.
bool Rights::create() { return can("create") || can("create-by-vendor"); }
bool Rights::PostAsAdmin() { return mayPost("post.manage"); }
bool Rights::PostWithDorel() { return mayPost("dorel"); }
bool Rights::PostWithCrm() { return mayPost("crm"); }
