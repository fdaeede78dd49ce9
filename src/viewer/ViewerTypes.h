#pragma once

// Registers the components of this room for templates, as the QML module Caretaker.
void registerViewerTypes();
