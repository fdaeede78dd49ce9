#pragma once

// Registers the pages and views of this room. Call it once, after the types of the lower rooms are
// registered.
void enterStock();
