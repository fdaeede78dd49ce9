#pragma once

#include "core/signin/CurrentUser.h"
#include "core/signin/PortalPage.h"
#include "core/signin/PortalSignIn.h"
#include "core/signin/PortalToken.h"
#include "core/signin/UserRights.h"

// The sign-in, for all other folders. Each class that it inherits from has one job and its own state. They
// only contain static functions, as there is one user, and don't call this class.
//
//     valid token     RetriveUser ─► done      (the user and their rights, then LoginRSC)
//     expired token   RenewToken ─► RetriveUser ─► done     (if the portal refuses the user: as without one)
//     no token        ShowLoginPage ─► code ─► RetriveToken ─► RetriveUser ─► done
class OAuthController : public CurrentUser,
                        public PortalPage,
                        public PortalToken,
                        public UserRights,
                        public BackEnds,
                        public PortalSignIn {
public:
    static void Logout();
};
