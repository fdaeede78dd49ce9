#pragma once

// Registers the planned classes of `ui` that are only used in templates, and all types of `ui`.
void registerPlannedUiTypes();
