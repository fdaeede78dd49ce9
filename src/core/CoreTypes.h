#pragma once

// Makes the components of this room known to templates.
void registerCoreTypes();
