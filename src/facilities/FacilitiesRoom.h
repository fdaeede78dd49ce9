#pragma once

// Enters facilities and assets where the app looks for its pages and views. Once, after the types
// of the rooms below are known.
void enterFacilities();
