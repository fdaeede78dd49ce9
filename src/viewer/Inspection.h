#pragma once

// Lets the inspector ask what the viewer shows: {"do":"view"}, or with "guid" about one component.
void enterInspection();
