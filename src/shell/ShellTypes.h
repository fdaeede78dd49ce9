#pragma once

// Registers the components of this and the lower rooms for templates, as the QML module Caretaker.
void registerShellTypes();
