#pragma once

// Adds the inspector's request {"do":"view"}, which describes the 3D view, or with "guid" a component.
void enterInspection();
