#pragma once

// Registers the components of this and the lower rooms for templates.
void registerCaptureTypes();

// Registers the page of the region Scan and the photo viewer for the lower rooms.
void enterCapture();
