#pragma once

// Closes both stores of the model, and ends its download, when the sign-in or a migration says so. For the
// app's start.
void listenForModel();
