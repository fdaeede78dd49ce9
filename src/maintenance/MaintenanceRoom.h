#pragma once

// Enters maintenance of the machines and the patrols where the app looks for its pages and views. Once, after
// the types of the rooms below are known.
void enterMaintenance();
