/*
 * Closes the model's stores on a change of community, a logout, a migration's request or the end
 * of the app. The sync is stopped before the databases that it uses are closed.
 */
#include "viewer/store/StoreSignals.h"

#include "core/signin/SignInSignals.h"
#include "core/tools/TaskHost.h"
#include "storage/migrations/M2020090801.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelServer.h"
#include "viewer/store/ModelStore.h"

static void closeStores()
{
    ModelDBProcessor_V2::StopSync();
    ModelStore::Close();
    J_Extensions::Close();
    ModelServer::forget();
}

void listenForModel()
{
    SignInSignals::communityChanged.add(closeStores);
    SignInSignals::loggedOut.add(closeStores);
    M2020090801::closeModelStore.add(closeStores);
    TaskHost::Instance()->_Quit.add(closeStores);
}
