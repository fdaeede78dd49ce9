#pragma once

// Registers the planned classes of `viewer` that are only used in templates, and all types of `viewer`.
void registerPlannedViewerTypes();
