#pragma once

// Call it once at the start of the app. From then on, the databases are closed when the community changes or
// the user signs out, and cached tables are read again.
void listenToSignIn();
