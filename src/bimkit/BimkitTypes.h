#pragma once

// Registers the components of this room and of those below it for templates, as the QML module Caretaker.
void registerBimkitTypes();
