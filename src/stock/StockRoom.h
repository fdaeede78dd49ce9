#pragma once

// Enters consumables and the counts where the app looks for its pages and views. Once, after the types
// of the rooms below are known.
void enterStock();
