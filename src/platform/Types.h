#pragma once

// Makes the nodes and components of this room known to templates, as module Caretaker, and has them touched.
void registerPlatformTypes();
