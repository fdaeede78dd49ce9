#include "storage/SignInListener.h"

#include "core/signin/SignInSignals.h"
#include "storage/queries/db_inter.h"

static void closeDatabases()
{
    DB_TableBase_rsc::Close_DB_N();
    DB_TableBase_ast::Close_DB_N();
    db_inter::CleanCategoryCache();
}

void listenToSignIn()
{
    SignInSignals::communityChanged.add(closeDatabases);
    SignInSignals::loggedOut.add(closeDatabases);
    SignInSignals::homeLoading.add(db_inter::CleanCategoryCache);
}
