#pragma once

// Makes the components of this room known to templates, as module Caretaker.
void registerViewerTypes();
