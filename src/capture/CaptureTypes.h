#pragma once

// Makes the components of this room and of those below it known to the templates.
void registerCaptureTypes();

// Puts the page of the region Scan and the photo viewer where the rooms below ask for them.
void enterCapture();
