#pragma once

// Closes the databases, and forgets what was read from them, when the sign-in says so. For the app's start.
void listenToSignIn();
