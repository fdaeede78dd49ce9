#pragma once

// Registers the nodes and components of this room for templates, as the QML module Caretaker, and the touch
// handling.
void registerPlatformTypes();
