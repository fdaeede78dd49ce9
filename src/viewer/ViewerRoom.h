#pragma once

// Enters the building in 3D where the app looks for its pages and views. Once, after the types
// of the rooms below are known.
void enterViewer();
